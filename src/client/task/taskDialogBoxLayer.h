// What the people of the city say, and readers of player values.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace taskDialogBoxLayer {

void updateJingYan(BuffPacket& packet);
void updateTiLi(BuffPacket& packet);
void updateShengWang(BuffPacket& packet);
void updateYueLi(BuffPacket& packet);

} // namespace taskDialogBoxLayer
