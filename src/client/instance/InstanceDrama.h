// The story that a quest tells inside an instance: before the first group, after the last, or both.
#pragma once

#include "base/lib/Common.h"

class GamePlayer;

namespace InstanceDrama {

bool hasDrama(); // looks for one of the traced quest in the instance just entered
enum Part : int64_t { BeforeBattles = 1, AfterBattles = 2 };
bool isShowDrama(Part part); // it has something to tell there

// The scene that it is played on. What shows there gets out of its way, and comes back afterwards.
struct Stage {
    Weak<Node> map;
    Weak<GamePlayer> character;
    std::vector<Weak<Node>> display;
};
void createDrama(const Stage& stage); // goes on with InstanceScene::formationMonster() or dramaEnd()
bool getDramaStart();                 // one is being played
void clickNext();

} // namespace InstanceDrama
