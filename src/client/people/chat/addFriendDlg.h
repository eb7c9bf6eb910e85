// Asks for the name of a player who is to become a friend.
#pragma once

namespace addFriendDlg {

void open();
void close(); // if it is open

} // namespace addFriendDlg
