#include "client/city/mainui/bandAccountDlg.h"

#include "base/unbuilt.h"

namespace bandAccountDlg {

void createPopupSubnav(engine::Scene&, int64_t) { unbuilt("bandAccountDlg.createPopupSubnav"); }

} // namespace bandAccountDlg
