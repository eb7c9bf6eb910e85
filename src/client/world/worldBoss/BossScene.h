// The boss map, where all players of the server, or of a guild, fight one boss at his time of the day. Whoever reaches
// him fights a battle, then has to wait until he revives; the server counts the damage that each has done.
#pragma once

#include <cstdint>
#include <string>

namespace BossScene {

enum : int64_t { MORNING = 105, AFTERNOON = 106, GUILD = 107 }; // the bosses, as the table of monsters has them

struct Boss {
    int64_t id = 0;
    std::string name;
};
void replaceScene(const Boss& boss, bool showsEnd = false); // with the countdown to its end
void OnEnter();                                             // the connection has resumed: takes part again
void bossBattleEnd();                                       // says so, and leads back to the city

} // namespace BossScene
