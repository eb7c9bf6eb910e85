// The window of the new events.
#pragma once

#include "client/items/rewards/treasureData_rewards.h"
#include "engine/menu.h"

namespace EventNewWin {

void createWindow();
void refresh(); // the window, while it is open

// A reward's icon with its amount; a tap tells more. For every screen that lists rewards.
engine::Ref<engine::MenuItem> createRewardImageItem(const treasureData::EventReward& reward);

} // namespace EventNewWin
