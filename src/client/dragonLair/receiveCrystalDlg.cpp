#include "client/dragonLair/receiveCrystalDlg.h"

#include "client/unbuilt.h"

namespace receiveCrystalDlg {

void openCrystalInterface() { unbuilt("receiveCrystalDlg.openCrystalInterface"); }

} // namespace receiveCrystalDlg
