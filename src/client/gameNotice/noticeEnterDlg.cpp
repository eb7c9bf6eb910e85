#include "client/gameNotice/noticeEnterDlg.h"

#include "base/unbuilt.h"

namespace noticeEnterDlg {

void createPopupSubnav(engine::Scene&) { unbuilt("noticeEnterDlg.createPopupSubnav"); }

} // namespace noticeEnterDlg
