// Friends, and the messages between two players.
#include "base/UiFrame/LMail.h"
#include "base/common/ServerTime.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/onceAFrame.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/net/ReceiveNoticePack.h"
#include "base/net/request.h"
#include "base/ui/UiHyperLable.h"
#include "client/chat/chatScene.h"
#include "client/mainui/MainScene.h"

namespace chatScene {

using namespace NetPacketID;

std::vector<Friend> _friendList;
std::map<int64_t, std::vector<PrivateMessage>> conversations;
std::vector<int64_t> newMessages;

namespace {

constexpr size_t KEPT_MESSAGES = 100; // with each friend

int64_t selected = 0; // whose conversation the private side opens with
bool askedToAdd = false;
size_t friendCount = 0; // of the server's last list; a guild's window may have added one since
int64_t lastListed = 0; // the last friend in it

const ForgetsPlayer forgets([] {
    _friendList.clear();
    conversations.clear();
    newMessages.clear();
    selected = 0;
    askedToAdd = false;
    friendCount = 0;
    lastListed = 0;
});

// Around the chat's button, until the player opens the chat.
void markWorldButton() {
    constexpr int MARK = 4884, MARK_EFFECT = 24;
    engine::Node* button = MainScene::worldButton();
    if (!button)
        return;
    button->removeChildByTag(MARK);
    auto mark = libAnimation::createEffect(MARK_EFFECT);
    if (!mark)
        return;
    mark->setPosition(button->width() / 2, button->height() / 2);
    button->addChild(mark, 0, MARK);
}
const OnceAFrame mark(markWorldButton);

void remember(std::vector<PrivateMessage>& conversation, PrivateMessage message) {
    conversation.push_back(std::move(message));
    if (conversation.size() > KEPT_MESSAGES)
        conversation.erase(conversation.begin());
}

} // namespace

void receivePrivateMessage(BuffPacket& packet) {
    int64_t sender = packet.ReadUInt64();
    std::string name = ReceiveNoticePack::onOneLine(packet.ReadString()), said = packet.ReadString();
    int64_t time = packet.ReadUInt32();
    remember(conversations[sender], {name, said, time});
    bool open = isOpen() && isPrivateOpen();
    if (open && sender == selected) {
        addContent();
        return;
    }
    if (newMessages.size() < KEPT_MESSAGES)
        newMessages.push_back(sender);
    open ? shakeHead() : mark.ask();
}

void receiveFriendList(BuffPacket& packet) {
    std::vector<Friend> friends;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        Friend one;
        one._sex = packet.ReadUInt8();
        one._id = packet.ReadUInt64();
        one._name = packet.ReadString();
        one._copiesId = packet.ReadUInt16();
        one._online = packet.ReadUInt8();
        one._templateId = packet.ReadUInt16();
        friends.push_back(std::move(one));
    }
    friendCount = friends.size();
    if (!friends.empty())
        lastListed = friends.back()._id;
    std::stable_sort(friends.begin(), friends.end(),
                     [](const Friend& a, const Friend& b) { return a._online > b._online; });
    _friendList = std::move(friends);
    if (selected == 0 && !_friendList.empty())
        selected = _friendList.front()._id;
    if (isOpen() && isPrivateOpen())
        refreshFriendList();
}

void receiveConversation(BuffPacket& packet) {
    constexpr int64_t OWN = 0;
    Friend partner;
    partner._id = packet.ReadUInt64();
    partner._templateId = packet.ReadUInt16();
    partner._name = packet.ReadString();
    int64_t level = packet.ReadUInt16();
    std::vector<PrivateMessage> messages;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        PrivateMessage message;
        message._name = packet.ReadString();
        message._time = packet.ReadUInt32();
        if (packet.ReadUInt8() == OWN)
            message._name = text("Friend_SelfName");
        message._text = packet.ReadString();
        remember(messages, std::move(message));
    }
    conversations[partner._id] = std::move(messages);
    selected = partner._id;
    if (!isOpen() || !isPrivateOpen() || _friendList.empty())
        return;
    if (partner._id == lastListed)
        setUpdateFriendList(false);
    rightShowTalkFriendSprite(partner, level);
    refreshContent();
    bool unchanged = friendCount == _friendList.size();
    setPublicTabReady(unchanged);
    if (!unchanged)
        ++friendCount;
}

void receiveFollowAnswer(BuffPacket& packet) {
    constexpr int64_t NO_SUCH_PLAYER = 1, ALREADY_A_FRIEND = 2;
    int64_t result = packet.ReadUInt8();
    closeAddFriendDlg();
    if (result == NO_SUCH_PLAYER)
        showMessage(text("Friend_noPalyer"));
    else if (std::exchange(askedToAdd, false))
        showMessage(text(result == ALREADY_A_FRIEND ? "Friend_hasFriend" : "Friend_FollowOK"));
}

void receiveFollower(BuffPacket& packet) { // and follows back
    int64_t player = packet.ReadUInt64();
    std::string name = ReceiveNoticePack::onOneLine(packet.ReadString());
    sendRequest(kFriendFocuseToID, u64(player), str(name));
    showMail({.str = format(text("Friend_NoticeAddFriend1"), plain(name))});
}

const Friend* isGoodFriend(int64_t playerId) {
    auto found =
        std::find_if(_friendList.begin(), _friendList.end(), [&](const Friend& one) { return one._id == playerId; });
    return found == _friendList.end() ? nullptr : &*found;
}

void setSelectedPlayerId(int64_t friendId) { selected = friendId; }

void requestFriendList() {
    _friendList.clear();
    sendRequest(kFriendListID, u8(0));
}

void requestOffLineTalk() { sendRequest(kFriendNotOnlineTalkID, u8(0)); }
void requestTalk(int64_t friendId) { sendRequest(kFriendStartTalkID, u64(friendId)); }
void setRequestAddFriend(bool waiting) { askedToAdd = waiting; }

void requestAddFriend(const std::string& name) {
    if (!newFunction::judgePlayerFunction(GEnum::EFunctionId::FindFriendID_11)) {
        showMessage(text("Friend_disable"));
        return;
    }
    sendRequest(kFriendFocuseToID, u64(0), str(name));
}

void requestGiveFlower(int64_t playerId, int64_t offer) { sendRequest(PID_GIVE_FLOWER, u64(playerId), u8(offer)); }

} // namespace chatScene
