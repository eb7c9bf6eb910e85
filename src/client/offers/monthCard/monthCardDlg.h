// The month and the week card: while one runs, it brings a reward every day.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace monthCardDlg {

void requestWindow(); // asks how the cards stand, and opens the window with the answer
void receiveEnterPacket(BuffPacket& packet);

bool getFlasing(); // the menu's entry
void setFlasing(bool flashing);

} // namespace monthCardDlg
