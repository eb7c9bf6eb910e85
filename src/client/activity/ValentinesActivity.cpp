#include "client/activity/ValentinesActivity.h"

#include "base/unbuilt.h"

namespace ValentinesActivity {

bool getIsOpen() { return unbuilt<bool>("ValentinesActivity.getIsOpen"); }
bool getMenuFlahing() { return unbuilt<bool>("ValentinesActivity.getMenuFlahing"); }
void setMenuFlahing(bool) { unbuilt("ValentinesActivity.setMenuFlahing"); }
void SendRequestPackte() { unbuilt("ValentinesActivity.SendRequestPackte"); }

} // namespace ValentinesActivity
