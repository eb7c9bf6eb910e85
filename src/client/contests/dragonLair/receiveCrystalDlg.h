// Today's dragon crystals: for the lairs that the player has passed, once for nothing or more for dragon coins.
#pragma once

namespace receiveCrystalDlg {

void openCrystalInterface();
void btnClosed();

} // namespace receiveCrystalDlg
