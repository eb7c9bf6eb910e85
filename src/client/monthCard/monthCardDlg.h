// The month and week card.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace monthCardDlg {

void receiveEnterPacket(BuffPacket& packet);
bool getFlasing();
void setFlasing(bool flashing);
void setflag(bool opensWindow);
void requestWindow();

} // namespace monthCardDlg
