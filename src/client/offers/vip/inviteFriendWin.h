// Inviting friends.
#pragma once

namespace inviteFriendWin {

void createScene();

} // namespace inviteFriendWin
