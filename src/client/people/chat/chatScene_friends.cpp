// Friends, and the messages between two players.
#include "base/UiFrame/LMail.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/onceAFrame.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetdataHandler.h"
#include "base/net/ReceiveNoticePack.h"
#include "base/net/request.h"
#include "base/ui/UiHyperLable.h"
#include "client/people/chat/addFriendDlg.h"
#include "client/people/chat/chatScene.h"
#include "client/people/chat/chatWorldLayer.h"
#include "client/people/chat/packetIds.h"
#include "client/people/flower/packetIds.h"

namespace chatScene {

using namespace NetPacketID;

std::vector<Friend> _friendList;
std::map<int64_t, std::vector<PrivateMessage>> conversations;
std::vector<int64_t> newMessages;

namespace {

constexpr size_t KEPT_MESSAGES = 100; // with each friend; and the unread ones of all
constexpr int MARK = 4884;

std::vector<Friend> strangers; // who have written without being on the list
int64_t selected = 0;          // whose conversation the private side opens with
bool askedToAdd = false;

// Conversations that the server has been asked for, and what the player has said since: they don't hold it.
struct Awaited {
    int64_t partner = 0;
    std::vector<PrivateMessage> said;
};
std::vector<Awaited> awaited;
const Hears lost(playerInfo::events(), NetdataHandler::Event_Connection_Lost, [] { awaited.clear(); });

const ForgetsPlayer forgets([] {
    _friendList.clear();
    conversations.clear();
    newMessages.clear();
    strangers.clear();
    selected = 0;
    askedToAdd = false;
    awaited.clear();
});

// Around the chat's button, until the player opens the chat's private side, which shows who has written.
void markWorldButton() {
    constexpr int MARK_EFFECT = 24;
    engine::Node* button = chatWorldLayer::button();
    if (!button || isPrivateOpen())
        return;
    button->removeChildByTag(MARK);
    auto mark = libAnimation::createEffect(MARK_EFFECT);
    if (!mark)
        return;
    mark->setPosition(button->width() / 2, button->height() / 2);
    button->addChild(mark, 0, MARK);
}
const OnceAFrame mark(markWorldButton);

template <typename Item>
void append(std::vector<Item>& kept, Item item) {
    kept.push_back(std::move(item));
    if (kept.size() > KEPT_MESSAGES)
        kept.erase(kept.begin());
}

// Those online, and above them who has written, the latest highest.
void sortFriends(std::vector<Friend>& all) {
    std::ranges::stable_sort(all, std::ranges::greater(), &Friend::_online);
    for (int64_t sender : newMessages) {
        const auto writer = std::ranges::find(all, sender, &Friend::_id);
        if (writer != all.end())
            std::rotate(all.begin(), writer, writer + 1);
    }
}

} // namespace

void rememberOwn(int64_t friendId, const std::string& said) {
    const PrivateMessage message{text("Friend_SelfName"), said, ServerTime::getServerTime()};
    append(conversations[friendId], message);
    for (Awaited& one : awaited)
        if (one.partner == friendId)
            one.said.push_back(message);
}

void markRead(int64_t friendId) { std::erase(newMessages, friendId); }

void markUnread() {
    const auto all = partners();
    if (std::ranges::any_of(newMessages, [&](int64_t id) { return std::ranges::count(all, id, &Friend::_id) > 0; }))
        mark.ask();
}

bool unmark() {
    engine::Node* button = chatWorldLayer::button();
    const bool isMarked = button && button->childByTag(MARK);
    if (isMarked)
        button->removeChildByTag(MARK);
    return isMarked;
}

void receivePrivateMessage(BuffPacket& packet) {
    int64_t sender = packet.ReadUInt64();
    std::string name = ReceiveNoticePack::onOneLine(packet.ReadString()), said = packet.ReadString();
    int64_t time = packet.ReadUInt32();
    append(conversations[sender], {name, said, time});
    if (isTalkingTo(sender))
        return addContent();
    append(newMessages, sender);
    const bool isNew = !isGoodFriend(sender) && std::ranges::count(strangers, sender, &Friend::_id) == 0;
    if (isNew)
        append(strangers, {._id = sender, ._name = name, ._online = 1});
    if (!isPrivateOpen())
        mark.ask();
    else
        isNew ? refreshFriendList() : shakeHead();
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
    _friendList = std::move(friends);
    sortFriends(_friendList);
    if (isPrivateOpen())
        refreshFriendList();
}

void receiveConversation(BuffPacket& packet) {
    constexpr int64_t OWN = 0;
    const int64_t partner = packet.ReadUInt64();
    packet.ReadUInt16(); // his role and name, which the friend list has told
    packet.ReadString();
    const int64_t level = packet.ReadUInt16();
    std::vector<PrivateMessage> messages;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        PrivateMessage message;
        message._name = ReceiveNoticePack::onOneLine(packet.ReadString());
        message._time = packet.ReadUInt32();
        if (packet.ReadUInt8() == OWN)
            message._name = text("Friend_SelfName");
        message._text = packet.ReadString();
        append(messages, std::move(message));
    }
    const bool isKept = !messages.empty(); // a server may keep nothing, as of strangers: what has come is all there is
    if (const auto asked = std::ranges::find(awaited, partner, &Awaited::partner); asked != awaited.end()) {
        for (PrivateMessage& message : asked->said)
            append(messages, std::move(message));
        awaited.erase(asked);
    }
    if (isKept)
        conversations[partner] = std::move(messages);
    if (!isTalkingTo(partner)) // the player has gone on to another friend
        return;
    rightShowTalkFriendSprite(level);
    refreshContent();
}

namespace {

enum Follow : int64_t { NoSuchPlayer = 1, AlreadyAFriend = 2 }; // otherwise he is one now

void tellFollowAnswer(int64_t result) {
    addFriendDlg::close();
    showMessage(text(result == NoSuchPlayer     ? "Friend_noPalyer"
                     : result == AlreadyAFriend ? "Friend_hasFriend"
                                                : "Friend_FollowOK"));
}

} // namespace

// Also comes for who was followed back, which the player has not asked for.
void receiveFollowAnswer(BuffPacket& packet) {
    const int64_t result = packet.ReadUInt8();
    if (result != NoSuchPlayer && result != AlreadyAFriend)
        requestFriendList();
    if (std::exchange(askedToAdd, false))
        tellFollowAnswer(result);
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

std::vector<Friend> partners() {
    std::vector<Friend> all = _friendList;
    std::ranges::copy_if(strangers, std::back_inserter(all), [](const Friend& one) { return !isGoodFriend(one._id); });
    sortFriends(all);
    return all;
}

void setSelectedPlayerId(int64_t friendId) { selected = friendId; }
int64_t getSelectedPlayerId() { return selected; }

void requestFriendList() { sendRequest(kFriendListID, u8(0)); }
void requestOffLineTalk() { sendRequest(kFriendNotOnlineTalkID, u8(0)); }
void requestTalk(int64_t friendId) {
    awaited.push_back({friendId, {}});
    sendRequest(kFriendStartTalkID, u64(friendId));
}
void setRequestAddFriend(bool waiting) { askedToAdd = waiting; }

// An answer that never comes leaves nothing to be told with another one.
void requestAddFriend(const std::string& name) {
    const bool tells = std::exchange(askedToAdd, false);
    if (!newFunction::judgePlayerFunction(GEnum::EFunctionId::FindFriendID_11)) {
        showMessage(text("Friend_disable"));
        return;
    }
    const auto ask = [&] { sendRequest(kFriendFocuseToID, u64(0), str(name)); };
    askServer(kFriendFocuseToID, ask, [tells](BuffPacket& packet) {
        if (tells)
            tellFollowAnswer(packet.ReadUInt8());
    });
}

void requestGiveFlower(int64_t playerId, int64_t offer) { sendRequest(PID_GIVE_FLOWER, u64(playerId), u8(offer)); }

} // namespace chatScene
