#include "client/activity/ChristmasActivity.h"

#include "base/unbuilt.h"

namespace ChristmasActivity {

void receiveRebateList(BuffPacket&) { unbuilt("ChristmasActivity.receiveRebateList"); }
bool getMenuFlahing() { return unbuilt<bool>("ChristmasActivity.getMenuFlahing"); }
void setMenuFlahing(bool) { unbuilt("ChristmasActivity.setMenuFlahing"); }
void createWindow() { unbuilt("ChristmasActivity.createWindow"); }

} // namespace ChristmasActivity
