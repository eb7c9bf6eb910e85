// The story that a quest tells inside an instance: before the first group, after the last, or both. It is told once,
// unless another one was told in between.
#pragma once

#include "client/journeys/instance/storyTelling.h"

namespace InstanceDrama {

bool hasDrama(); // looks for one of the traced quest in the instance just entered
enum Part : int64_t { BeforeBattles = 1, AfterBattles = 2 };
bool isShowDrama(Part part); // it has something to tell there

void createDrama(const StoryGround& ground); // goes on with InstanceScene::formationMonster() or dramaEnd()
bool getDramaStart();                        // one is being told

// --- The story of a new hero, told over any scene (InstanceDrama_createRole.cpp)
void setCreateRoleDrama(int64_t id); // ignored once it has been told
int64_t getCreateRoleDrama();        // 0: none
void isShowCreateDrama();            // tells it, up to the battles; then he fights one

void tell(const StoryGround& ground, std::vector<DramaStep> steps, StoryTelling::OnEnd onEnd); // for these two

} // namespace InstanceDrama
