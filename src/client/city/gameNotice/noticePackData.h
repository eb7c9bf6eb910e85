// Readers of notices and the sign-in month.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace noticePackData {

void reciveCurrentMonthSignPack(BuffPacket& packet);
void reciveNewExplainPack(BuffPacket& packet);
void reciveForthwithPack(BuffPacket& packet);
void updateLoopPack(BuffPacket& packet);
void deleteLoopPack(BuffPacket& packet);

} // namespace noticePackData
