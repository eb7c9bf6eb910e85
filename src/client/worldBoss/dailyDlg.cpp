#include "client/worldBoss/dailyDlg.h"

#include "base/unbuilt.h"

namespace dailyDlg {

void dailyActPacket(BuffPacket&) { unbuilt("dailyDlg.dailyActPacket"); }
void dailyActStart(BuffPacket&) { unbuilt("dailyDlg.dailyActStart"); }
std::optional<DailyState> dailyState() { return unbuilt<std::optional<DailyState>>("dailyDlg.dailyState"); }
void ended(bool DailyState::*) { unbuilt("dailyDlg.ended"); }

} // namespace dailyDlg
