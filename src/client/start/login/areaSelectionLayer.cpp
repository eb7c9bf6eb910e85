#include "client/start/login/areaSelectionLayer.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/logincommon.h"
#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/channels/noInterface/ruvInterface.h"
#include "client/channels/noInterface/uqInterface.h"
#include "client/offers/vip/areaNoticeScene.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/login/commonLoginInterface.h"
#include "client/start/login/loginLayer.h"
#include "client/start/login/serverPopup.h"
#include "native/phone.h"

#include <nlohmann/json.hpp>

namespace areaSelectionLayer {

namespace {

constexpr int64_t TEST_SERVER = 999; // stands first in the list
constexpr int COLUMNS = 3;

std::vector<ServerInfo> servers;
std::vector<int64_t> recent;
Weak<ModalWindow> popup;
engine::Callback<void()> closed;

void sortServers(std::vector<ServerInfo>& list) {
    std::stable_sort(list.begin(), list.end(), [](auto& a, auto& b) { return a.serverID < b.serverID; });
    auto test = std::find_if(list.begin(), list.end(), [](auto& s) { return s.serverID == TEST_SERVER; });
    if (test != list.end())
        std::rotate(list.begin(), test, test + 1);
}

void reportLogin(const std::string& uid) {
    if (isAndroid())
        native::phone::callAndroid("com/kestrune/Morvessa2/AppFlyer", "afLogin", {}, "()V");
    else if (isIos())
        native::phone::callIos("FacebookInterface", "AFEvent", {{"name", "login"}, {"value", uid}});
}

// Publishers differ in which of the account's ids the login goes on with.
void keepChannelUid(int64_t channelUid) {
    std::string uid = std::to_string(channelUid);
    if (parentStoreIs({"WEX", "APPLEBQM"}) || storeIs({"BQM", "BQMUD"}))
        identity::applicant().serviceProvidersId = uid;
    if ((parentStoreIs({"MBQM"}) && isIos()) || storeIs({"BQMLUP"}))
        identity::applicant().uid = uid;
    if (parentStoreIs({"DOV"}))
        appsFlyer("login", uid);
    if (parentStoreIs({"P-Vesk"}))
        reportLogin(uid);
}

// The texts after the list: three without a use here, the account's id on the channel's side, and a token.
struct LastTexts {
    std::string uid, token;
};
LastTexts readLastTexts(BuffPacket& packet) {
    for (int unused = 0; unused < 3; ++unused)
        packet.ReadString();
    std::string uid = packet.ReadString();
    return {uid, packet.ReadString()};
}

void keepLastTexts(const LastTexts& last) {
    if (storeIs({"DOV", "DOVIOS", "BQMLUP", "BQMAPP", "BQMYB", "BQMTIY", "BQMWM", "BQMKC", "BQMPZ", "BQMHVA", "BQMEL",
                 "pvesk", "pveskios", "pveskmops"})) {
        identity::applicant().uid = last.uid;
        identity::applicant().serviceProvidersId = last.uid;
    }
    if (storeIs({"BQMHVA"}))
        identity::applicant().hvaToken = last.token;
}

// --- The popup

constexpr const char* NEW_UP = "ui/areaSelection/new_upSkin.png";
constexpr const char* DEFAULT_UP = "ui/areaSelection/default_upSkin.png";

std::string badgeOf(const ServerInfo& server) {
    return server.serverStatu == 0 ? "ui/areaSelection/maintainance.png"
           : server.isNew          ? "ui/areaSelection/recommend.png"
           : server.isHot          ? "ui/areaSelection/fireStorm.png"
                                   : "";
}

Ref<LButton> cellOf(const ServerInfo& server, bool inGrid) {
    bool looksNew = inGrid && (server.isNew || serverChoice::isToOpen(server));
    auto button =
        serverButton(server, looksNew ? NEW_UP : DEFAULT_UP,
                     {.down = looksNew ? "ui/areaSelection/new_downSkin.png" : "ui/areaSelection/default_downSkin.png",
                      .disabled = "ui/areaSelection/default_downSkin.png",
                      .greyDisabled = true},
                     inGrid ? badgeOf(server) : "");
    button->setEnabled(server.serverStatu != 0 || storeIs({"RUV"})); // which tells about a maintenance at a tap
    button->setTapHandler([id = server.serverID] {
        auto chosen = std::find_if(servers.begin(), servers.end(), [id](auto& s) { return s.serverID == id; });
        if (chosen != servers.end())
            onChooseServer(*chosen);
    });
    return button;
}

std::vector<Ref<LButton>> recentCells(size_t most) {
    std::vector<Ref<LButton>> cells;
    for (size_t i = 0; i < std::min(most, recent.size()); ++i)
        if (const ServerInfo* server = getRecentlyLoginServer(recent[i]))
            cells.push_back(cellOf(*server, false));
    return cells;
}

std::vector<Ref<LButton>> allCells() {
    std::vector<Ref<LButton>> cells;
    for (auto newestFirst = servers.rbegin(); newestFirst != servers.rend(); ++newestFirst)
        cells.push_back(cellOf(*newestFirst, true));
    return cells;
}

void openList(std::function<void()> onClose) {
    constexpr float EDGE = 24, TITLE = 56, SOON = 64, WIDTH = SERVER_CELL.width * COLUMNS;
    closed = std::move(onClose);
    bool soon = std::any_of(servers.begin(), servers.end(), serverChoice::isToOpen);
    size_t rows = std::clamp<size_t>((servers.size() + COLUMNS - 1) / COLUMNS, 2, 5);
    float grid = static_cast<float>(rows) * SERVER_CELL.height;
    Size size{WIDTH + 2 * EDGE, 2 * TITLE + SERVER_CELL.height + grid + (soon ? SOON : 0) + 2 * EDGE};

    if (popup) // asked for twice
        popup->close();
    popup = openServerPopup({.size = size});
    popup->closeButton()->setTapHandler(close);
    Node& panel = popup->panel();
    float y = size.height - EDGE / 2;
    auto title = [&](const char* picture) {
        auto sprite = engine::Sprite::create(picture);
        sprite->setPosition(size.width / 2, y - TITLE / 2);
        panel.addChild(sprite, 1);
        y -= TITLE;
    };
    auto put = [&](const Ref<native::ZQDataList>& list) {
        y -= list->height();
        list->setPosition(EDGE, y);
        panel.addChild(list, 1);
    };
    title("ui/areaSelection/lastServerTitle.png");
    put(serverRow(recentCells(soon ? 1 : servers.size()), WIDTH));
    title("ui/areaSelection/allServerTitle.png");
    put(serverList(allCells(), {WIDTH, grid}));
    showSoonOpen(panel, servers, {size.width / 2, y - SOON / 2});
}

// --- One store sends new accounts straight to a new server

const ServerInfo* newServer() { // that takes players
    auto open = std::find_if(servers.begin(), servers.end(),
                             [](auto& s) { return s.isNew && serverChoice::whyClosed(s).empty(); });
    return open == servers.end() ? nullptr : &*open;
}

// It may lead nowhere. Then the list is there, and he chooses.
void enterByItself(const ServerInfo& server, std::function<void()> onClose) {
    openList(std::move(onClose));
    popup->setVisible(false);
    onChooseServer(server);
    logincommon::spinner()->onExit([] {
        if (popup)
            popup->setVisible(true);
    });
}

} // namespace

void serverListInfo(BuffPacket& packet, std::function<void()> onFail) {
    servers.clear();
    recent.clear();
    auto reply = serverChoice::read(packet);
    LastTexts last = reply.answer == serverChoice::Answer::Listed ? readLastTexts(packet) : LastTexts{};
    if (reply.answer != serverChoice::Answer::Listed)
        return tellRefusedList(reply, popup, closed, onFail);
    sortServers(reply.servers);
    servers = std::move(reply.servers);
    if (storeIs({"RUV"}) && ruvInterface::getNetCallBackStatus())
        getServerListData();
    recent = std::move(reply.recent);
    identity::applicant().lastServer = reply.lastServer;
    keepChannelUid(reply.channelUid);
    keepLastTexts(last);
    identity::applicant().sessionId = reply.sessionId;
    if (const ServerInfo* fresh = storeIs({"DOV"}) && recent.empty() ? newServer() : nullptr)
        return enterByItself(*fresh, std::move(onFail));
    openList(std::move(onFail));
    if (storeIs({"DOV"}) && GLOBAL_CONFIG.has("noticeStr"))
        areaNoticeScene::createScene(*engine::runningScene());
}

void close() { closeServerPopup(popup, closed); }
bool isOpen() { return popup.get() != nullptr; }

void onChooseServer(const ServerInfo& server) {
    if (std::string why = serverChoice::whyClosed(server); !why.empty()) {
        clearProgressAnimation();
        showMessage(why);
        if (storeIs({"RUV"}))
            ruvInterface::RUVShowServerConfig(getServerListData); // it may open meanwhile
        return;
    }
    if (storeIs({"UQ"}))
        uqInterface::statisticsSelectArea(server.serverID);
    serverChoice::enter(server, identity::applicant().uid);
    if (storeIs({"KL"}))
        loginLayer::getLoginLayer().showProgressBar();
    else
        logincommon::ShowProgress();
}

const std::vector<ServerInfo>& getTotalServerArr() { return servers; }
void setTotalServerArr(std::vector<ServerInfo> list) { servers = std::move(list); }

const ServerInfo* serverToEnter() {
    if (int64_t last = identity::applicant().lastServer)
        return getRecentlyLoginServer(last);
    auto open =
        std::find_if(servers.rbegin(), servers.rend(), [](auto& s) { return serverChoice::whyClosed(s).empty(); });
    if (open != servers.rend())
        return &*open;
    return servers.empty() ? nullptr : &servers.back();
}

const ServerInfo* getRecentlyLoginServer(int64_t serverId) {
    auto find = [](auto test) {
        auto found = std::find_if(servers.begin(), servers.end(), test);
        return found == servers.end() ? nullptr : &*found;
    };
    if (const ServerInfo* same = find([&](auto& s) { return s.serverID == serverId; }))
        return same;
    if (const ServerInfo* fresh = find([](auto& s) { return s.isNew; }))
        return fresh;
    return servers.empty() ? nullptr : &servers.back();
}

// --- The list of the phone shell

int64_t getEscapeSequence(const std::string& date) {
    std::tm read{};
    const char* end = strptime(date.c_str(), "%Y-%m-%d %H:%M:%S", &read);
    return end && *end == 0 ? ServerTime::getFixedServerTime(read) : 0;
}

namespace {

// The time zone, and the maintenance of all servers at once.
void keepUpdate(const nlohmann::json& update) {
    if (const std::string zone = member(update, "TimeZone"); !zone.empty())
        GLOBAL_CONFIG.set("TimeZone", FormatValue(zone).number());
    ruvInterface::setFullServiceConf({.isMaintain = member(update, "isMaintain") == "0",
                                      .startTime = getEscapeSequence(member(update, "startTime")),
                                      .endTime = getEscapeSequence(member(update, "endTime")),
                                      .notice = member(update, "notice")});
}

} // namespace

void getServerListData() {
    const auto list = nlohmann::json::parse(ruvInterface::getNewServerList(), nullptr, false);
    if (list.is_object())
        keepUpdate(list.value("Update", nlohmann::json()));
    if (!list.is_object() || !list.contains("serverList") || !list["serverList"].is_array()) {
        CCLog("the channel's server list is broken");
        return;
    }
    std::vector<ServerInfo> read;
    for (const auto& entry : list["serverList"]) {
        if (!entry.is_object())
            continue;
        auto number = [&](const char* key) { return FormatValue(member(entry, key)).whole(); };
        ServerInfo server;
        server.serverID = number("id");
        server.serverName = member(entry, "name");
        server.serverIP = member(entry, "ip");
        server.serverPort = number("port");
        server.serverStatu = number("status");
        server.timestamp = getEscapeSequence(member(entry, "startTime"));
        if (int64_t end = getEscapeSequence(member(entry, "endTime")))
            server.endTime = end;
        server.isNew = number("isNew") == 1;
        server.isHot = number("isFire") == 1;
        server.isMerge = number("isMerge");
        server.notice = member(entry, "notice");
        read.push_back(std::move(server));
    }
    servers = std::move(read);
}

} // namespace areaSelectionLayer
