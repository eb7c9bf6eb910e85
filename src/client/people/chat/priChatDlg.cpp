#include "client/people/chat/priChatDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/net/request.h"
#include "base/staticData/characterTables.h"
#include "client/channels/noInterface/wexInterface.h"
#include "client/people/chat/addFriendDlg.h"
#include "client/people/chat/packetIds.h"
#include "client/people/chat/playerInputDisplay.h"
#include "client/people/flower/GiveFlowerDlg.h"
#include "client/people/playerView/PlayerPopupMenu.h"
#include "client/people/playerView/selectTip.h"
#include "native/phone.h"

namespace {

constexpr float FRIENDS_WIDTH = 250, GAP = 10, HEADER = 84, ADD_HEIGHT = 54;
constexpr Size ROW{230, 66};
constexpr Color3 ONLINE{65, 150, 29}, OFFLINE{89, 86, 81};
const Color3 NAME = GEnum::colorOf(GEnum::QualityColor, 3);

Ref<Node> headOf(const chatScene::Friend& one, float height) {
    constexpr int64_t ANYBODY = 1506;
    const auto* role = commonData::getRoleInfo(one._templateId);
    auto head = engine::Sprite::create(format("headIco/%d.png", role ? role->imageId : ANYBODY));
    head->setScale(height / head->height());
    return head;
}

Ref<Node> parchment(Size size) { // on which the colours of friends can be read
    return engine::NineSlice::create("ui/common/sudoku13.png", {30, 30, 53, 53}, size);
}

} // namespace

priChatDlg::priChatDlg()
    : chatDlg(Private, {MARGIN + FRIENDS_WIDTH + GAP, INPUT_TOP, DIALOG.width - 2 * MARGIN - FRIENDS_WIDTH - GAP,
                        BOX_TOP - INPUT_TOP - HEADER}) {
    addFriendList();
    onClose(chatScene::markUnread);
    askWhile(*this, [] {
        chatScene::requestOffLineTalk();
        chatScene::requestFriendList();
    });
}

// --- The friends

void priChatDlg::addFriendList() {
    constexpr float BOTTOM = INPUT_TOP + ADD_HEIGHT, PADDING = (FRIENDS_WIDTH - ROW.width) / 2;
    panel().put(parchment({FRIENDS_WIDTH, BOX_TOP - BOTTOM}), {MARGIN, BOTTOM}, {.anchor = {{0, 0}}});
    friendBoxList_ = native::ZQDataList::create({ROW.width, BOX_TOP - BOTTOM - 2 * PADDING}, ROW, false);
    friendBoxList_->setVerticalFillOrder(true);
    friendBoxList_->addEventItemTouch([this](native::ZQDataList&, Node& item) {
        const auto row = std::ranges::find(rows_, &item, [](const Row& one) { return one.item.get(); });
        if (row != rows_.end())
            choose(Friend(row->who));
    });
    panel().put(friendBoxList_, {MARGIN + PADDING, BOTTOM + PADDING}, {.anchor = {{0, 0}}});

    auto add = LButton::create("ui/common/smallBtn_upSkin.png",
                               {.down = "ui/common/smallBtn_downSkin.png", .caption = text("Friend_add")});
    add->setTapHandler(addFriendDlg::open);
    panel().put(add, {MARGIN, INPUT_TOP});
    addInvitation({MARGIN + FRIENDS_WIDTH - add->width(), INPUT_TOP});
}

// To the player's friends outside of the game. Only Android's shell can send it.
void priChatDlg::addInvitation(Vec2 place) {
    constexpr int64_t FACEBOOK = 1;
    const bool isThere = parentStoreIs({"WEX"}) && isAndroid() &&
                         (playerInfo::getWexLoginType() == FACEBOOK || wexInterface::getBuiltInLogin());
    if (!isThere)
        return;
    auto invite = LButton::create("ui/common/smallBtn_upSkin.png", {.down = "ui/common/smallBtn_downSkin.png",
                                                                    .caption = text("PartnersItem_butInvite")});
    invite->setTapHandler([] {
        native::phone::callAndroid("com/kestrune/Morvessa2/wexhaven/FacebookFragment", "sendRequest", {"mv invite"},
                                   "(Ljava/lang/String;)V");
    });
    panel().put(invite, place);
}

priChatDlg::Row priChatDlg::createRow(const Friend& one) const {
    constexpr float HEAD = 50, LEFT = 72, ROOM = ROW.width - LEFT - 8;
    Row row{one, native::ZQDataListItem::create(), headOf(one, HEAD),
            engine::Sprite::create("ui/chat/friendSelected.png")};
    row.item->put(row.head, {36, ROW.height / 2});
    putLine(*row.item, one._name, {LEFT, 44}, ROOM, FONT_SMM_SIZE, NAME, {0, 0.5F});
    const bool isOnline = one._online != 0;
    putLine(*row.item, text(isOnline ? "friendwindowonline" : "friendwindowoffline"), {LEFT, 20}, ROOM, FONT_SMMM_SIZE,
            isOnline ? ONLINE : OFFLINE, {0, 0.5F});
    row.glow->setVisible(false);
    row.item->put(row.glow, {ROW.width / 2, ROW.height / 2});
    return row;
}

// The conversation stays with whom it was, as long as he is there. Who looks further down the list goes on there.
void priChatDlg::refreshFriendList() {
    const Vec2 place = friendBoxList_->offset();
    const bool showsTop = place.y <= friendBoxList_->height() - friendBoxList_->scrollSize().height;
    friendBoxList_->removeAll();
    rows_.clear();
    for (const Friend& one : chatScene::partners()) {
        rows_.push_back(createRow(one));
        friendBoxList_->addDataItem(rows_.back().item);
    }
    friendBoxList_->reloadData();
    if (!showsTop)
        friendBoxList_->setOffset(place); // from the end: who comes or writes is put before the others
    const auto selected =
        std::ranges::find(rows_, chatScene::getSelectedPlayerId(), [](const Row& row) { return row.who._id; });
    if (selected != rows_.end())
        return choose(Friend(selected->who));
    if (!rows_.empty())
        return choose(Friend(rows_.front().who));
    partner_.reset();
    showHeader();
    refreshContent();
}

void priChatDlg::choose(const Friend& one) {
    partner_ = one;
    chatScene::setSelectedPlayerId(one._id);
    chatScene::markRead(one._id);
    for (const Row& row : rows_)
        row.glow->setVisible(row.who._id == one._id);
    shakeHead();
    showHeader();
    refreshContent();
    chatScene::requestTalk(one._id);
}

void priChatDlg::shakeHead() {
    constexpr int SHAKE = 1;
    constexpr double STEP = 0.2;
    const auto shake = [](float side) {
        return act::sequence(act::moveBy(STEP, {side, 3}), act::moveBy(STEP, {-side, -3}));
    };
    for (const Row& row : rows_) {
        const bool isUnread = std::ranges::count(chatScene::newMessages, row.who._id) > 0;
        if (isUnread == row.head->hasAction(SHAKE))
            continue;
        row.head->stopAction(SHAKE);
        row.head->setPosition(36, ROW.height / 2);
        if (isUnread)
            row.head->runAction(act::repeatForever(act::sequence(shake(-3), shake(3))), SHAKE);
    }
}

// --- With whom the player talks

void priChatDlg::showHeader() {
    if (header_)
        header_->removeFromParent();
    header_ = nullptr;
    level_ = nullptr;
    if (!partner_)
        return;
    constexpr float LEFT = MARGIN + FRIENDS_WIDTH + GAP, HEAD = 62, ROOM = 190;
    header_ = parchment({DIALOG.width - MARGIN - LEFT, HEADER - 4});
    header_->setAnchor(0, 0);
    header_->put(headOf(*partner_, HEAD), {HEAD / 2 + 8, HEADER / 2 - 2});
    putLine(*header_, partner_->_name, {HEAD + 20, 54}, ROOM, FONT_SM_SIZE, NAME, {0, 0.5F});
    level_ = &putLine(*header_, "", {HEAD + 20, 26}, ROOM, FONT_SMM_SIZE, NAME, {0, 0.5F});
    addButton(text("Common_seeOther"), 248, &priChatDlg::look);
    if (chatScene::isGoodFriend(partner_->_id))
        addButton(text("Friend_NoFocus"), 130, &priChatDlg::unfollow);
    else
        addButton(text("Friend_add"), 130, &priChatDlg::follow);
    if (newFunction::judgePlayerFunction(GEnum::EFunctionId::FlowerID_26))
        addButton(text("flowerwindowtitle"), 12, &priChatDlg::giveFlower);
    panel().put(header_, {LEFT, BOX_TOP - header_->height()});
}

void priChatDlg::addButton(const std::string& caption, float right, void (priChatDlg::*act)()) {
    auto button = LButton::create("ui/common/smallBtn_upSkin.png",
                                  {.down = "ui/common/smallBtn_downSkin.png", .caption = caption});
    button->setTapHandler([this, act] { (this->*act)(); });
    header_->put(button, {header_->width() - right - button->width(), (header_->height() - button->height()) / 2});
}

void priChatDlg::showLevel(int64_t level) { level_->setText(std::to_string(level) + " " + text("IDS_LEVEL")); }

void priChatDlg::look() {
    const int64_t id = partner_->_id;
    chatScene::popScene();
    PlayerPopupMenu::lookInfo(id);
}

void priChatDlg::follow() { selectTip::addFriend(partner_->_name); }

// The list that follows says whether he has gone.
void priChatDlg::unfollow() {
    const int64_t id = partner_->_id;
    const auto ask = [id] {
        sendRequest(NetPacketID::kFriendCancelFocuseID, u64(id));
        chatScene::requestFriendList();
    };
    askServer(NetPacketID::kFriendListID, ask, [id](BuffPacket&) {
        if (!chatScene::isGoodFriend(id))
            showMessage(text("Friend_NoFollow"));
    });
}

void priChatDlg::giveFlower() {
    if (FunctionConfig::getRemainCount(GEnum::EFunctionConfig::GiveFlower) <= 0)
        return showMessage(text("Flower_MeiTianZhiSongYiChi"));
    const Friend receiver = *partner_;
    chatScene::popScene();
    GiveFlowerDlg::giveFriendFlower(receiver._id, receiver._name, receiver._templateId);
}

// --- What they say

void priChatDlg::refreshContent() {
    const Vec2 place = chatBoxList_->offset();
    removeLines();
    const int64_t before = std::exchange(shownPartner_, partner_ ? partner_->_id : 0);
    if (!partner_)
        return;
    for (const auto& message : chatScene::conversations[partner_->_id])
        addLine(playerInputDisplay::createPrivateChatLabel(message));
    if (before == shownPartner_) // told again, perhaps while he reads older ones
        chatBoxList_->setOffset(place);
}

void priChatDlg::addContent() {
    addLine(playerInputDisplay::createPrivateChatLabel(chatScene::conversations.at(partner_->_id).back()));
}

bool priChatDlg::canSay() {
    if (!partner_)
        showMessage(text("Friend_DidNotSelected"));
    return partner_.has_value();
}

bool priChatDlg::say(const std::string& typed) {
    if (chatScene::sendPrivateText(typed, partner_->_id)) {
        chatScene::rememberOwn(partner_->_id, typed);
        addContent();
    }
    return true;
}
