// What the player writes.
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/net/request.h"
#include "client/people/chat/chatScene.h"
#include "client/people/chat/packetIds.h"

namespace chatScene {

using namespace NetPacketID;

namespace {

int64_t _lastSpeakTime = 0; // to all
const ForgetsPlayer forgets([] { _lastSpeakTime = 0; });

bool sendCommand(const std::string& typed) {
    if (!typed.starts_with('/'))
        return false;
    CCLog("chat command: %s", typed);
    sendRequest(kChatCommandID, str(typed));
    return true;
}

} // namespace

bool sendTalkText(const std::string& typed, int64_t channel) {
    constexpr int64_t PAUSE = 4, TO_WORLD = 0, TO_GUILD = 1;
    if (sendCommand(typed))
        return true;
    if (channel == Guild && playerInfo::getClanName().empty()) { // he may have lost it while he typed
        showMessage(text("Chat_sayToGuild"));
        return false;
    }
    const int64_t now = ServerTime::getServerTime();
    const bool isTooSoon = now >= _lastSpeakTime && now - _lastSpeakTime <= PAUSE; // the clock may have been set back
    if (isTooSoon) {
        showMessage(text("Chat_send2FastAlert"));
        return false;
    }
    _lastSpeakTime = now;
    sendRequest(kTalkID, u8(channel == Guild ? TO_GUILD : TO_WORLD), str(typed));
    return true;
}

bool sendPrivateText(const std::string& typed, int64_t friendId) {
    if (sendCommand(typed))
        return false;
    sendRequest(kFriendTalkToID, u64(friendId), str(typed));
    return true;
}

} // namespace chatScene
