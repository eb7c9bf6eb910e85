/*
 * Reports the request to open the window by name through unbuilt.
 */
#include "client/dragonLair/receiveCrystalDlg.h"

#include "base/unbuilt.h"

namespace receiveCrystalDlg {

void openCrystalInterface() { unbuilt("receiveCrystalDlg.openCrystalInterface"); }

} // namespace receiveCrystalDlg
