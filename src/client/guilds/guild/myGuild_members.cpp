// The members' tab, and what each role may do with a member.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/keepOnScreen.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/myGuild.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "client/people/chat/chatScene.h"
#include "client/people/playerView/PlayerPopupMenu.h"
#include "client/people/playerView/selectTip.h"

namespace {
enum Entry { CHAT, BEFRIEND, LOOK, EXPEL, POST };
}

void myGuildDlg::createMemberList() {
    menu_->hide();
    showSummary(); // it says how many they are
    const int page = members_ ? members_->pages().page() : 1;
    tabs_->page(MEMBERS).removeAllChildren();
    members_ =
        engine::make<MemberList>(playerGuildInfo::getPlayerGuildDetail(), PAGE,
                                 [this](const GuildMember& member, const Node& row) { touchItemOnClick(member, row); });
    members_->pages().openAt(page);
    tabs_->page(MEMBERS).addChild(members_);
}

void myGuildDlg::touchItemOnClick(const GuildMember& member, const Node& row) {
    if (member.id == playerInfo::getPlayerID())
        return;
    touched_ = member;
    const bool isLeader = playerGuildInfo::isPlayerChairman();
    std::vector<LPopMenu::Row> rows;
    if (chatScene::isGoodFriend(member.id))
        rows.push_back({text("Common_sendPri"), CHAT});
    else
        rows.push_back({text("friendaddwindowtitle"), BEFRIEND});
    rows.push_back({text("MyClan_lookInfo"), LOOK});
    if (isLeader || (playerGuildInfo::isPlayerCoChairman() && !playerGuildInfo::isMemberChairman(member.id)))
        rows.push_back({text("MyClan_kiout"), EXPEL});
    if (isLeader)
        rows.push_back(
            {text(playerGuildInfo::isMemberCoChairman(member.id) ? "MyClan_cancelSetFHZ" : "MyClan_setFHZ"), POST});
    menu_->initModel(std::move(rows));
    menu_->show();
    const Vec2 middle = panel().fromScreen(row.toScreen().apply({row.width() / 2, row.height() / 2}));
    menu_->setPosition(middle - Vec2{0, menu_->height() / 2});
    keepOnScreen(*menu_);
}

void myGuildDlg::onPopMenuTap(int entry) {
    menu_->hide();
    switch (entry) {
    case CHAT:
        return selectTip::sendPrivateChat(touched_.id);
    case BEFRIEND:
        return selectTip::addFriend(touched_.name);
    case LOOK:
        return PlayerPopupMenu::lookInfo(touched_.id);
    case EXPEL:
        return expel();
    default:
        changePost();
    }
}

void myGuildDlg::expel() {
    if (playerGuildInfo::isMemberCoChairman(touched_.id))
        return showMessage(text("MyClan_cancelFirst"));
    GuildDataRequestHandler::guildExpel(touched_.id);
    playerGuildInfo::deleteMember(touched_.index);
    allGuildsInfo::memberChanged();
    createMemberList();
    showMessage(text("MyClan_kickOutAlert"));
}

void myGuildDlg::changePost() {
    constexpr int64_t MOST = 2;
    if (playerGuildInfo::isMemberCoChairman(touched_.id)) {
        GuildDataRequestHandler::abolishCochairman(touched_.id);
        playerGuildInfo::deleteCoChairmanByMemberID(touched_.id);
    } else if (playerGuildInfo::getPlayerGuildCoChairmanCount() >= MOST) {
        return showMessage(text("MyClan_cochairmanLimit"));
    } else {
        GuildDataRequestHandler::setCochairman(touched_.id);
        playerGuildInfo::addCoChairman(touched_.id);
    }
    allGuildsInfo::memberChanged();
    members_->showPosts(playerGuildInfo::getPlayerGuildDetail());
}
