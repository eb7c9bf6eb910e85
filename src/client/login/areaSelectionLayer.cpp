#include "client/login/areaSelectionLayer.h"

#include "client/UiFrame/LProgressAnimation.h"
#include "client/common/ServerTime.h"
#include "client/gameNotice/areaNoticeScene.h"
#include "client/globals.h"
#include "client/login/commonLoginInterface.h"
#include "client/login/createRoleLayer.h"
#include "client/login/loginLayer.h"
#include "client/login/logincommon.h"
#include "client/login/playerInfo.h"
#include "client/login/serverPopup.h"
#include "client/net/NetEventListeners.h"
#include "client/net/NetPacketID.h"
#include "client/noInterface/ruvInterface.h"
#include "client/noInterface/uqInterface.h"
#include "native/ZQDataList.h"
#include "native/phone.h"

#include <nlohmann/json.hpp>

namespace areaSelectionLayer {

namespace {

constexpr int64_t TEST_SERVER = 999; // stands first in the list
constexpr int COLUMNS = 3;
constexpr Size PANEL{820, 620}, CELL{250, 76};

std::vector<ServerInfo> servers;
std::vector<int64_t> recent;
Weak<ServerPopup> popup;
engine::Callback<void()> closed;

bool isOneOf(const std::string& value, std::initializer_list<const char*> values) {
    return std::any_of(values.begin(), values.end(), [&](const char* one) { return value == one; });
}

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
    std::string parent = GLOBAL_CONFIG.text("PARENTSTORE"), uid = std::to_string(channelUid);
    if (isOneOf(parent, {"WEX", "APPLEBQM"}) || isOneOf(STORE, {"BQM", "BQMUD"}))
        playerInfo::setServiceProvidersID(uid);
    if ((parent == "MBQM" && isIos()) || STORE == "BQMLUP")
        playerInfo::setLoginUID(uid);
    if (parent == "DOV")
        createRoleLayer::appsFlyer("login", uid);
    if (parent == "P-Vesk")
        reportLogin(uid);
}

void keepLastUid(BuffPacket& packet) {
    for (int unused = 0; unused < 3; ++unused)
        packet.ReadString();
    std::string uid = packet.ReadString(), token = packet.ReadString();
    if (isOneOf(STORE, {"DOV", "DOVIOS", "BQMLUP", "BQMAPP", "BQMYB", "BQMTIY", "BQMWM", "BQMKC", "BQMPZ", "BQMHVA",
                        "BQMEL", "pvesk", "pveskios", "pveskmops"})) {
        playerInfo::setLoginUID(uid);
        playerInfo::setServiceProvidersID(uid);
    }
    if (STORE == "BQMHVA")
        playerInfo::setHvaToken(token);
}

// One store sends new accounts straight to the newest server with room; whether there is one.
bool chooseByItself() {
    auto open = std::find_if(servers.begin(), servers.end(), [](auto& s) { return s.isNew && !s.isHot; });
    if (open == servers.end())
        return false;
    NetEventListeners::addEventListeners(NetPacketID::kServerChoosePacketID, serverChoice::onChosen);
    onChooseServer(*open);
    return true;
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
    bool waits = inGrid && ServerTime::getServerTime() < server.timestamp;
    bool looksNew = inGrid && (waits || server.isNew);
    LButtonLook look{.down = looksNew ? "ui/areaSelection/new_downSkin.png" : "ui/areaSelection/default_downSkin.png",
                     .disabled = waits ? NEW_UP : "ui/areaSelection/default_downSkin.png",
                     .greyDisabled = !waits};
    auto button = serverButton(server, look, looksNew ? NEW_UP : DEFAULT_UP, inGrid ? badgeOf(server) : "");
    // In one store a tap tells about the maintenance.
    button->setEnabled(!waits && (server.serverStatu != 0 || STORE == "RUV"));
    button->setTapHandler([id = server.serverID] {
        auto chosen = std::find_if(servers.begin(), servers.end(), [id](auto& s) { return s.serverID == id; });
        if (chosen != servers.end())
            onChooseServer(*chosen);
    });
    return button;
}

void place(Node& parent, const Ref<LButton>& button, Vec2 cellCorner) {
    button->setPosition(cellCorner + Vec2{(CELL.width - button->width()) / 2, (CELL.height - button->height()) / 2});
    parent.addChild(button);
}

void title(Node& panel, const char* picture, float y) {
    auto sprite = engine::Sprite::create(picture);
    sprite->setPosition(PANEL.width / 2, y);
    panel.addChild(sprite, 1);
}

void fillRecent(Node& panel, Vec2 corner, size_t most) {
    auto row = native::ZQDataList::create({CELL.width * COLUMNS, CELL.height}, CELL, false);
    row->setDirection(engine::ScrollDirection::Horizontal);
    for (size_t i = 0; i < std::min(most, recent.size()); ++i)
        if (const ServerInfo* server = getRecentlyLoginServer(recent[i])) {
            auto item = native::ZQDataListItem::create();
            place(*item, cellOf(*server, false), {});
            row->addDataItem(item);
        }
    row->reloadData();
    row->setPosition(corner);
    panel.addChild(row, 1);
}

void fillGrid(Node& panel, Rect area) {
    auto list = native::ZQDataList::create({area.width, area.height}, {area.width, CELL.height}, false);
    list->setVerticalFillOrder(true);
    Ref<native::ZQDataListItem> row;
    for (size_t i = 0; i < servers.size(); ++i) {
        if (i % COLUMNS == 0) {
            row = native::ZQDataListItem::create();
            list->addDataItem(row);
        }
        const ServerInfo& newestFirst = servers[servers.size() - 1 - i];
        place(*row, cellOf(newestFirst, true), {static_cast<float>(i % COLUMNS) * CELL.width, 0});
    }
    list->reloadData();
    list->setPosition(area.x, area.y);
    panel.addChild(list, 1);
}

} // namespace

void serverListInfo(BuffPacket& packet, std::function<void()> onFail) {
    servers.clear();
    recent.clear();
    auto reply = serverChoice::read(packet);
    if (reply.answer == serverChoice::Answer::WrongPassword) {
        onFail();
        showMessage(text("IDS_PASSWORD_ERROR"));
        return;
    }
    if (reply.answer == serverChoice::Answer::Refused) {
        showMessage(text("WEX_Login_Tip11"));
        return;
    }
    sortServers(reply.servers);
    servers = std::move(reply.servers);
    if (STORE == "RUV" && ruvInterface::getNetCallBackStatus())
        getServerListData();
    recent = std::move(reply.recent);
    playerInfo::setLastLoginServer(reply.lastServer);
    keepChannelUid(reply.channelUid);
    keepLastUid(packet);
    playerInfo::setSessionID(reply.sessionId);
    if (!(STORE == "DOV" && recent.empty() && chooseByItself()))
        init(std::move(onFail));
}

void init(std::function<void()> onClose) {
    closed = std::move(onClose);
    auto panel = engine::NineSlice::create("ui/common/alert_background.png", {20, 20, 407, 263}, PANEL);
    popup = ServerPopup::open(panel);
    auto button = LButton::create("ui/common/btnClose_upSkin.png", "ui/common/btnClose_downSkin.png");
    button->setPosition(PANEL.width - button->width() * 0.8F, PANEL.height - button->height() * 0.8F);
    button->setTapHandler(close);
    panel->addChild(button, 5);

    float left = (PANEL.width - CELL.width * COLUMNS) / 2;
    bool soon = popup->showSoonOpen(servers, {PANEL.width / 2, 30});
    title(*panel, "ui/areaSelection/lastServerTitle.png", PANEL.height - 50);
    fillRecent(*panel, {left, PANEL.height - 80 - CELL.height}, soon ? 1 : servers.size());
    title(*panel, "ui/areaSelection/allServerTitle.png", PANEL.height - 190);
    fillGrid(*panel, {left, 55, CELL.width * COLUMNS, PANEL.height - 275});
    popup->check();
    if (STORE == "DOV" && GLOBAL_CONFIG.has("noticeStr"))
        areaNoticeScene::createScene(*engine::runningScene());
}

void close() {
    if (popup)
        popup->removeFromParent();
    auto callBack = std::exchange(closed, {});
    callBack.call("closing the server list");
    if (engine::runningScene()->tag() == GEnum::EScene::eCreateRole)
        engine::replaceScene(createRoleLayer::createScene());
}

void onChooseServer(const ServerInfo& server) {
    if (std::string why = serverChoice::whyClosed(server); !why.empty()) {
        clearProgressAnimation();
        showMessage(why);
        return;
    }
    if (STORE == "UQ")
        uqInterface::statisticsSelectArea(server.serverID);
    playerInfo::setOriginalServerID(server.serverID);
    serverChoice::enter(server, playerInfo::getLoginUID());
    if (STORE == "KL")
        loginLayer::getLoginLayer().showProgressBar();
    else
        logincommon::ShowProgress();
}

const std::vector<ServerInfo>& getTotalServerArr() { return servers; }
void setTotalServerArr(std::vector<ServerInfo> list) { servers = std::move(list); }
const std::vector<int64_t>& getRecentlyArr() { return recent; }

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

void getServerListData() {
    auto list = nlohmann::json::parse(ruvInterface::getNewServerList(), nullptr, false);
    if (!list.is_object() || !list.contains("serverList") || !list["serverList"].is_array()) {
        CCLog("the channel's server list is broken");
        return;
    }
    auto textOf = [](const nlohmann::json& object, const char* key) -> std::string {
        auto value = object.find(key);
        return value == object.end() ? "" : value->is_string() ? value->get<std::string>() : value->dump();
    };
    if (list.contains("Update") && list["Update"].is_object()) {
        GLOBAL_CONFIG.set("TimeZone", FormatValue(textOf(list["Update"], "TimeZone")).number());
        ruvInterface::setFullServiceConf(list["Update"].dump());
    }
    std::vector<ServerInfo> read;
    for (const auto& entry : list["serverList"]) {
        if (!entry.is_object())
            continue;
        auto number = [&](const char* key) { return FormatValue(textOf(entry, key)).whole(); };
        ServerInfo server;
        server.serverID = number("id");
        server.serverName = textOf(entry, "name");
        server.serverIP = textOf(entry, "ip");
        server.serverPort = number("port");
        server.serverStatu = number("status");
        server.timestamp = getEscapeSequence(textOf(entry, "startTime"));
        server.endTime = getEscapeSequence(textOf(entry, "endTime"));
        server.isNew = number("isNew") == 1;
        server.isHot = number("isFire") == 1;
        server.isMerge = number("isMerge");
        server.notice = textOf(entry, "notice");
        read.push_back(std::move(server));
    }
    servers = std::move(read);
}

} // namespace areaSelectionLayer
