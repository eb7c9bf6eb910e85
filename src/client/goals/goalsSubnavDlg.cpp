#include "client/goals/goalsSubnavDlg.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/unbuilt.h"

namespace goalsSubnavDlg {

namespace {
const Hears functions(playerInfo::events(), Event::Event_NewFunction, diagnosisStatu);
}

void createPopupSubnav(engine::Scene&) { unbuilt("goalsSubnavDlg.createPopupSubnav"); }
void releaseResource() { unbuilt("goalsSubnavDlg.releaseResource"); }
void diagnosisStatu() { unbuilt("goalsSubnavDlg.diagnosisStatu"); }
void setGoalsVisible(bool) { unbuilt("goalsSubnavDlg.setGoalsVisible"); }
Node* getBtn() { return unbuilt<Node*>("goalsSubnavDlg.getBtn"); }
void setTipCallback(std::function<void()>) { unbuilt("goalsSubnavDlg.setTipCallback"); }

} // namespace goalsSubnavDlg
