// The boss map.
#pragma once

#include <cstdint>
#include <string>

namespace BossScene {

struct Boss {
    int64_t id = 0;
    std::string name;
};
void replaceScene(const Boss& boss, bool showsEnd = false); // with the countdown to its end
void release();
void OnEnter();
void bossBattleEnd();

} // namespace BossScene
