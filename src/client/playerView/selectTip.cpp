#include "client/playerView/selectTip.h"

#include "client/unbuilt.h"

namespace selectTip {

void sendPrivateChat(int64_t) { unbuilt("selectTip.sendPrivateChat"); }
void addFriend(const std::string&) { unbuilt("selectTip.addFriend"); }

} // namespace selectTip
