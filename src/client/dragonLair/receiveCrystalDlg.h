// The daily crystal.
#pragma once

namespace receiveCrystalDlg {

void openCrystalInterface();

} // namespace receiveCrystalDlg
