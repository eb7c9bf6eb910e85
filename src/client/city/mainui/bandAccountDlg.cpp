#include "client/city/mainui/bandAccountDlg.h"

#include "base/unbuilt.h"
#include "client/channels/noInterface/storefrontTable.h"

namespace bandAccountDlg {

void createPopupSubnav(engine::Scene&, int64_t) { unbuilt("bandAccountDlg.createPopupSubnav"); }
void onbandDlg(int64_t) { unbuilt("bandAccountDlg.onbandDlg"); }

static const StorefrontEntry beforeBuying({GUEST_ACCOUNT}, [] { onbandDlg(3); });

} // namespace bandAccountDlg
