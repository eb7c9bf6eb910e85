// What the people of the city say, and readers of player values.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <vector>

using native::BuffPacket;

namespace taskDialogBoxLayer {

// --- Values of the player (taskDialogBoxLayer_values.cpp)
void updateJingYan(BuffPacket& packet); // a hero's level and experience
void updateTiLi(BuffPacket& packet);
void updateShengWang(BuffPacket& packet);
void updateYueLi(BuffPacket& packet);

// Opens the dialogue with one of the people, about these quests of his.
void NpcMessagePenel(int64_t npcId, const std::vector<int64_t>& questIds);

} // namespace taskDialogBoxLayer
