// Robbing another player's convoy: who may, the battle, and how it has ended.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <deque>
#include <string>

using native::BuffPacket;

namespace escortRobbery {

void rob(int64_t userID); // or says why not
void battleIsOver();      // the road shows again, or is closed: the player may hear how it went

void receiveLanjie(BuffPacket& packet);
void receiveLanjieLog(BuffPacket& packet);

// Who has robbed whom, marked up, the latest last.
const std::deque<std::string>& getListInfo();
constexpr const char* NewLogLine = "NewLogLine"; // its text
EventBus& events();

} // namespace escortRobbery
