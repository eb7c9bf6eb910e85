/*
 * createScene hands its qualified name to unbuilt and returns nothing.
 */
#include "client/vip/inviteFriendWin.h"

#include "base/unbuilt.h"

namespace inviteFriendWin {

void createScene() { unbuilt("inviteFriendWin.createScene"); }

} // namespace inviteFriendWin
