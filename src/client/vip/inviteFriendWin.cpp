#include "client/vip/inviteFriendWin.h"

#include "client/unbuilt.h"

namespace inviteFriendWin {

void createScene() { unbuilt("inviteFriendWin.createScene"); }

} // namespace inviteFriendWin
