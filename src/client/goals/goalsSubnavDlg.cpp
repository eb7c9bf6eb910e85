#include "client/goals/goalsSubnavDlg.h"

#include "base/unbuilt.h"

namespace goalsSubnavDlg {

void createPopupSubnav(engine::Scene&) { unbuilt("goalsSubnavDlg.createPopupSubnav"); }
void releaseResource() { unbuilt("goalsSubnavDlg.releaseResource"); }
void diagnosisStatu() { unbuilt("goalsSubnavDlg.diagnosisStatu"); }
void setGoalsVisible(bool) { unbuilt("goalsSubnavDlg.setGoalsVisible"); }

} // namespace goalsSubnavDlg
