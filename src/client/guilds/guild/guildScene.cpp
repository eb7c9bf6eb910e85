#include "client/guilds/guild/guildScene.h"

#include "base/UiFrame/LProgressBar.h"
#include "base/UiFrame/LShowMessage.h"
#include "base/common/Event.h"
#include "base/common/GameString.h"
#include "base/kit/askServer.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "base/ui/UiHyperLable.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/guildHall.h"
#include "client/guilds/guild/guildInfoDlg.h"
#include "client/guilds/guild/guildSetting.h"
#include "client/guilds/guild/myGuild.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"

#include <map>

namespace guildScene {

using namespace NetPacketID;

namespace {

Weak<Node> place;              // in the scene that the windows lie over, and gone with it; none while this one is left
Weak<LProgressBar> waitingBar; // until the first window
Weak<GuildWindow> current;
bool gotoMyguild = false;         // the next detail of the own guild opens its window
std::optional<GuildRow> lookedUp; // whose detail opens guildInfoDlg

template <typename Window>
Window* shown() {
    return dynamic_cast<Window*>(current.get());
}

void startWaiting() {
    auto bar = LProgressBar::create({.hideLogo = true, .onSilence = popScene});
    waitingBar = bar;
    bar->addTo(*engine::runningScene());
}

void stopWaiting() {
    if (LProgressBar* bar = waitingBar.get())
        bar->removeFromParent();
}

void closeWindow() {
    if (auto* window = std::exchange(current, nullptr).get())
        window->free();
}

template <typename Window>
void show() {
    closeWindow();
    auto window = engine::make<Window>();
    current = window;
    place->parent()->addChild(window, 65535);
}

// --- What the server says of guilds

const Hears ownRecord(playerGuildInfo::events(), Event::Event_PlayerGuildInfo, [] {
    if (auto* list = shown<guildDlg>(); list && list->fitsPlayer()) // as after a lost connection: he goes on there
        return;
    if (playerGuildInfo::hasGuild()) {
        gotoMyguild = !shown<myGuildDlg>();
        return;
    }
    stopWaiting();
    if (guildHallScene::bCreate()) {
        popScene();
        guildHallScene::quitFromGuildHall();
    } else {
        showGuildList();
    }
});

const Hears detail(allGuildsInfo::events(), Event::Event_GuildMemberInfo, [](const EventData& data) {
    const int64_t guildId = data.number();
    stopWaiting();
    if (lookedUp && lookedUp->id == guildId && shown<guildDlg>() && !gotoMyguild) {
        const GuildRow row = *std::exchange(lookedUp, std::nullopt);
        auto dialog = openWindow<guildInfoDlg>(row);
        current->onClean([dialog = Weak<guildInfoDlg>(dialog)] {
            if (dialog)
                dialog->close();
        });
    } else if (guildId != playerGuildInfo::getPlayerGuildID()) {
        return;
    } else if (auto* window = shown<myGuildDlg>()) {
        window->fitsRole() ? window->createMemberList() : show<myGuildDlg>();
    } else if (std::exchange(gotoMyguild, false)) {
        show<myGuildDlg>();
    }
});

void askForOwnDetail() { allGuildsInfo::requestGuildMemberInfo(playerGuildInfo::getPlayerGuildID()); }

GuildPage readPage(BuffPacket& packet) {
    GuildPage page{.total = packet.ReadUInt16(), .first = packet.ReadUInt16()};
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        page.rows.push_back({.id = packet.ReadUInt32(),
                             .name = packet.ReadString(),
                             .name2 = packet.ReadString(),
                             .lv = packet.ReadUInt8(),
                             .amount = packet.ReadUInt8()});
        packet.ReadUInt8(); // whether the player has applied: the list after the rows says so of all guilds
    }
    std::vector<int64_t> applied;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left)
        applied.push_back(packet.ReadUInt32());
    setRequestedGuilds(applied);
    return page;
}

void receiveFound(BuffPacket& packet) {
    const GuildPage page = readPage(packet);
    auto* list = shown<guildDlg>();
    if (list && page.rows.empty())
        showMessage(text("GUILD_SearchLabel10"));
    else if (list)
        list->showFound(page);
}

// --- What comes of requests

void receiveApplicants(BuffPacket& packet) {
    std::vector<GuildApplicant> applicants;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        applicants.push_back({.id = packet.ReadUInt64(),
                              .name = packet.ReadString(),
                              .lv = packet.ReadUInt16(),
                              .arenaRank = packet.ReadUInt32(),
                              .applyTime = packet.ReadUInt32()});
    if (auto* window = shown<myGuildDlg>())
        window->createCheck(applicants);
}

void receiveHandling(BuffPacket& packet) {
    constexpr const char* SAID[] = {"MyClan_alreadyJoinOtherGuild", "MyClan_sucDeal", "Friend_noPalyer"};
    const int64_t result = packet.ReadUInt8();
    result < std::ssize(SAID) ? showMessage(text(SAID[result])) : sayRefused();
    askForOwnDetail(); // there may be one more
}

void receiveTexts(BuffPacket& packet) {
    packet.ReadUInt8() == 1 ? showMessage(text("MyClan_setSuc")) : sayRefused();
    askForOwnDetail(); // the window shows them already
}

void receiveTransfer(BuffPacket&) {
    settingDlg::free();
    askForOwnDetail();
}

void receiveLog(BuffPacket& packet) {
    std::vector<GuildContribution> records;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        records.push_back({.name = packet.ReadString(), .value = packet.ReadUInt32()});
        packet.ReadUInt32(); // when, which isn't shown
    }
    if (auto* window = shown<myGuildDlg>())
        window->createLog(records);
}

void receiveLeaving(BuffPacket&) { playerGuildInfo::requestPlayerGuildInfo(); } // whether he has one yet
void ignore(BuffPacket&) {} // the record of the player's guild tells what has changed

// While the scene is open all of these are read.
const std::map<int64_t, NetEventListeners::Reader> READERS{
    {PID_GUILD_2206, receiveApplicants}, {PID_GUILD_2207, receiveHandling}, {PID_GUILD_2208, receiveLeaving},
    {PID_GUILD_2209, receiveTexts},      {PID_GUILD_2210, ignore},          {PID_GUILD_2212, receiveLog},
    {PID_GUILD_2217, receiveTransfer},   {PID_GUILD_2283, receiveFound}};

void callbackReceivePacket(BuffPacket& packet) { READERS.at(packet.GetPacketID())(packet); }

} // namespace

void pushScene() {
    popScene();
    auto created = Node::create();
    created->onClean(popScene);
    askAgainWhile(*created, [] {
        if (gotoMyguild) // asked for in vain
            askForOwnDetail();
    });
    place = created;
    engine::runningScene()->addChild(created);
    for (const auto& [packetId, reader] : READERS)
        NetEventListeners::addEventListeners(packetId, callbackReceivePacket);
    startWaiting();
    playerGuildInfo::requestPlayerGuildInfo();
}

void popScene() {
    Node* left = std::exchange(place, nullptr).get();
    if (!left)
        return;
    left->removeFromParent();
    stopWaiting();
    closeWindow();
    gotoMyguild = false;
    lookedUp = std::nullopt;
    for (const auto& [packetId, reader] : READERS)
        NetEventListeners::removeEventListeners(packetId, callbackReceivePacket);
    allGuildsInfo::clearData();
}

bool enterSceneState() { return place != nullptr; }

// --- What counts at any time

// It also tells where the player has applied.
void receiveList(BuffPacket& packet) {
    const GuildPage page = readPage(packet);
    if (auto* list = shown<guildDlg>())
        list->showPage(page);
}

void receiveCreation(BuffPacket& packet) {
    const bool isDone = packet.ReadUInt8() == 1;
    showMessage(text(isDone ? "MyClan_creatClanSuc" : "MyClan_clanNameRepeated"));
    if (isDone)
        playerGuildInfo::requestPlayerGuildInfo();
}

void receiveDismissal(BuffPacket& packet) {
    if (packet.ReadUInt8() != 1)
        return sayRefused();
    popScene();
    if (guildHallScene::bCreate())
        guildHallScene::quitFromGuildHall();
    showMessage(text("MyClan_disClanSuc"));
    playerGuildInfo::requestPlayerGuildInfo(); // he has none now
}

void receiveImpeachment(BuffPacket& packet) {
    showMessage(text(packet.ReadUInt8() == 1 ? "MyClan_impeachsucess" : "MyClan_impeachfail"));
    askForOwnDetail();
    settingDlg::free();
}

// The answer to an application; or somebody has applied to the player's own guild, which is for its officers.
void receiveApplication(BuffPacket& packet) {
    const std::string name = packet.ReadString();
    const bool isTaken = packet.ReadUInt8() == 0;
    if (!playerGuildInfo::hasGuild()) {
        if (applicationAnswered(isTaken))
            showMessage(text(isTaken ? "MyClan_requestJoinClan" : "MyClan_memberFull"));
    } else if (playerGuildInfo::isPlayerChairman() || playerGuildInfo::isPlayerCoChairman()) {
        GuildDataRequestHandler::requestApplicants();
        showMessage(format(text("GUILD_PLAYER_APPLY_TO_JOIN_MSG"), plain(name)));
    }
}

// --- From one window to the next

void showGuildList() { show<guildDlg>(); }

void askForMyGuild() {
    gotoMyguild = true;
    askForOwnDetail();
}

void stayWithList() { gotoMyguild = false; }

void lookupGuild(const GuildRow& row) {
    lookedUp = row;
    const auto ask = [&] { allGuildsInfo::requestGuildMemberInfo(row.id, row.name); };
    askServer(NetPacketID::PID_GUILD_2203, ask, [](BuffPacket& packet) {
        if (packet.ReadString().empty()) // there is no such guild any more
            showMessage(text("MyClan_disClanSuc"));
    });
}

void quitGuild() {
    closeWindow();
    startWaiting(); // what comes next would lie over whatever he opens meanwhile
    GuildDataRequestHandler::requestQuitGuild();
}

} // namespace guildScene
