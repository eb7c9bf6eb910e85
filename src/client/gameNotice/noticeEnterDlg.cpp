#include "client/gameNotice/noticeEnterDlg.h"

#include "client/unbuilt.h"

namespace noticeEnterDlg {

void createPopupSubnav(engine::Scene&) { unbuilt("noticeEnterDlg.createPopupSubnav"); }

} // namespace noticeEnterDlg
