#include "client/worldBoss/dailyDlg.h"

#include "client/unbuilt.h"

namespace dailyDlg {

void dailyActPacket(BuffPacket&) { unbuilt("dailyDlg.dailyActPacket"); }
void dailyActStart(BuffPacket&) { unbuilt("dailyDlg.dailyActStart"); }
DailyState dailyState() { return unbuilt<DailyState>("dailyDlg.dailyState"); }

} // namespace dailyDlg
