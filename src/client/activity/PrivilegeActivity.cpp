#include "client/activity/PrivilegeActivity.h"

#include "base/unbuilt.h"

namespace PrivilegeActivity {

void receiveInfoPacket(BuffPacket&) { unbuilt("PrivilegeActivity.receiveInfoPacket"); }
bool getShowOrHide() { return unbuilt<bool>("PrivilegeActivity.getShowOrHide"); }
bool getFlash() { return unbuilt<bool>("PrivilegeActivity.getFlash"); }
void createWindow() { unbuilt("PrivilegeActivity.createWindow"); }

} // namespace PrivilegeActivity
