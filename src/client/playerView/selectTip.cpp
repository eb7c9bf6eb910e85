#include "client/playerView/selectTip.h"

#include "base/unbuilt.h"

namespace selectTip {

void createTip(engine::Node&, int64_t, const std::string&, std::function<void()>, bool) {
    unbuilt("selectTip.createTip");
}
void sendPrivateChat(int64_t) { unbuilt("selectTip.sendPrivateChat"); }
void addFriend(const std::string&) { unbuilt("selectTip.addFriend"); }

} // namespace selectTip
