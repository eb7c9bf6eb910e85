#include "client/login/wexAreaSelectionLayer.h"

#include "client/UiFrame/LProgressAnimation.h"
#include "client/common/ServerTime.h"
#include "client/globals.h"
#include "client/login/createRoleLayer.h"
#include "client/login/loginLayer.h"
#include "client/login/logincommon.h"
#include "client/login/playerInfo.h"
#include "client/login/serverPopup.h"
#include "client/noInterface/wexInterface.h"
#include "native/ZQDataList.h"
#include "native/phone.h"

#include <array>

namespace wexAreaSelectionLayer {

namespace {

constexpr std::array<const char*, 3> REGION_LABELS{
    "ui/areaSelection/wexArea/us.png", "ui/areaSelection/wexArea/asia&ocean.png", "ui/areaSelection/wexArea/eu.png"};
constexpr const char* NEW_UP = "ui/areaSelection/wexArea/btn_hot.png";
constexpr const char* DEFAULT_UP = "ui/areaSelection/wexArea/areaBtn_upSkin.png";
constexpr const char* BACKGROUND = "ui/areaSelection/wexArea/area_background.png";

std::vector<ServerInfo> servers; // ascending ids, each once
std::vector<int64_t> recent;
std::array<std::vector<ServerInfo>, 3> regions;
Weak<ServerPopup> popup;
bool showsAll = false;
engine::Callback<void()> closed;

void keep(std::vector<ServerInfo> list) {
    servers.clear();
    for (ServerInfo& server : list) { // a later record replaces an earlier one of the same id
        std::erase_if(servers, [&](const ServerInfo& s) { return s.serverID == server.serverID; });
        servers.push_back(std::move(server));
    }
    std::stable_sort(servers.begin(), servers.end(), [](auto& a, auto& b) { return a.serverID < b.serverID; });
    regions = {};
    for (const ServerInfo& server : servers) // server 0 stands first in its region by its id already
        if (server.region >= 0 && server.region < 3)
            regions[static_cast<size_t>(server.region)].push_back(server);
}

std::string badgeOf(const ServerInfo& server) {
    return server.serverStatu == 0 ? "ui/areaSelection/maintainance.png"
           : server.isHot          ? "ui/areaSelection/fireStorm.png"
           : server.isNew          ? "ui/areaSelection/hot.png"
                                   : "";
}

Ref<LButton> cellOf(const ServerInfo& server, const std::string& badge) {
    const char* up = server.isNew ? NEW_UP : DEFAULT_UP;
    auto button = serverButton(server, {.disabled = up, .greyDisabled = true}, up, badge);
    auto mark = engine::Sprite::create("ui/areaSelection/wexArea/yt.png");
    mark->setPosition(18, button->height() / 2);
    button->addChild(mark, 4);
    button->setEnabled(server.serverStatu != 0);
    button->setTapHandler([id = server.serverID] {
        if (const ServerInfo* chosen = getRecentlyLoginServer(id))
            onChooseServer(*chosen);
    });
    return button;
}

void placeCentred(Node& panel, const Ref<Node>& node, Vec2 centre, int z = 1) {
    Vec2 half{node->width() / 2, node->height() / 2};
    node->setPosition(node->anchor() == Vec2{0.5F, 0.5F} ? centre : centre - half);
    panel.addChild(node, z);
}

Ref<Node> openPanel(bool all) {
    if (popup)
        popup->removeFromParent();
    auto panel = engine::Sprite::create(BACKGROUND);
    popup = ServerPopup::open(panel);
    showsAll = all;
    return panel;
}

float columnOf(const Node& panel, size_t region) { return panel.width() * (0.2F + 0.3F * static_cast<float>(region)); }

void showColumns(Node& panel, float y) {
    for (size_t region = 0; region < regions.size(); ++region)
        placeCentred(panel, engine::Sprite::create(REGION_LABELS[region]), {columnOf(panel, region), y});
}

// The last records of the regions, where they are new.
void showNewest(Node& panel, float y) {
    for (size_t region = 0; region < regions.size(); ++region)
        if (!regions[region].empty() && regions[region].back().isNew)
            placeCentred(panel, cellOf(regions[region].back(), "ui/areaSelection/hot.png"),
                         {columnOf(panel, region), y});
}

void showRecent(Node& panel, float y, size_t most) {
    std::vector<Ref<LButton>> cells;
    for (size_t i = 0; i < std::min(most, recent.size()) && cells.size() < 3; ++i)
        if (const ServerInfo* server = getRecentlyLoginServer(recent[i]))
            cells.push_back(cellOf(*server, ""));
    for (size_t i = 0; i < cells.size(); ++i)
        placeCentred(panel, cells[i], {columnOf(panel, i), y});
}

} // namespace

void serverListInfo(BuffPacket& packet, std::function<void()> onFail) {
    keep({});
    recent.clear();
    auto reply = serverChoice::read(packet);
    if (reply.answer != serverChoice::Answer::Listed) {
        clearProgressAnimation();
        onFail();
        showMessage(
            text(reply.answer == serverChoice::Answer::WrongPassword ? "IDS_PASSWORD_ERROR" : "WEX_Login_Tip11"));
        return;
    }
    keep(std::move(reply.servers));
    playerInfo::setLastLoginServer(reply.lastServer);
    std::string uid = std::to_string(reply.channelUid);
    if (isAndroid())
        native::phone::callAndroid("com/kestrune/Morvessa2/Morvessa2", "setChartboostUid", {uid},
                                   "(Ljava/lang/String;)V");
    playerInfo::setServiceProvidersID(uid);
    playerInfo::setLoginUID(playerInfo::getWexLoginType() == 0 ? playerInfo::getAccount() : uid);
    wexInterface::ADLogin(playerInfo::getLoginUID());
    recent = std::move(reply.recent);
    loginLayer::setshowstatues(false);
    createScene(std::move(onFail));
    clearProgressAnimation();
    playerInfo::setSessionID(reply.sessionId);
}

void createScene(std::function<void()> onClose) {
    closed = std::move(onClose);
    auto panel = openPanel(false);
    float width = panel->width(), height = panel->height();
    if (STORE != "VX" && STORE != "RJ") {
        auto button = LButton::create("ui/common/btnClose_upSkin.png", "ui/common/btnClose_downSkin.png");
        button->setPosition(width - button->width(), height - button->height());
        button->setTapHandler(close);
        panel->addChild(button, 5);
    }
    bool soon = popup->showSoonOpen(servers, {width / 2, height * 0.1F});
    placeCentred(*panel, engine::Sprite::create("ui/areaSelection/wexArea/last-login.png"),
                 {width / 2, height * 0.86F});
    showRecent(*panel, height * 0.74F, soon ? 1 : servers.size());
    placeCentred(*panel, engine::Sprite::create("ui/areaSelection/wexArea/newServer.png"), {width / 2, height * 0.6F});
    showColumns(*panel, height * 0.5F);
    showNewest(*panel, height * 0.38F);
    auto more = LButton::create(DEFAULT_UP, {.caption = text("Area_More_Servers")});
    more->setTapHandler(createMoreScene);
    placeCentred(*panel, more, {width / 2, height * 0.22F});
    popup->check();
}

void createMoreScene() {
    auto panel = openPanel(true);
    float width = panel->width(), height = panel->height();
    auto back =
        LButton::create("ui/areaSelection/wexArea/back_upSkin.png", "ui/areaSelection/wexArea/back_downSkin.png");
    back->setPosition(20, height - back->height() - 20);
    back->setTapHandler(backScene);
    panel->addChild(back, 5);
    placeCentred(*panel, engine::Sprite::create("ui/areaSelection/wexArea/server-list.png"),
                 {width / 2, height * 0.9F});
    showColumns(*panel, height * 0.8F);
    constexpr Size CELL{230, 72};
    Size view{CELL.width, height * 0.65F};
    for (size_t region = 0; region < regions.size(); ++region) {
        auto list = native::ZQDataList::create(view, CELL, false);
        for (auto server = regions[region].rbegin(); server != regions[region].rend(); ++server) {
            auto item = native::ZQDataListItem::create();
            auto cell = cellOf(*server, badgeOf(*server));
            if (ServerTime::getServerTime() < server->timestamp)
                cell->setEnabled(false);
            placeCentred(*item, cell, {CELL.width / 2, CELL.height / 2});
            list->addDataItem(item);
        }
        list->reloadData();
        list->setPosition(columnOf(*panel, region) - CELL.width / 2, height * 0.08F);
        panel->addChild(list, 1);
    }
    popup->check();
}

// The way back keeps what is to happen when the choice is closed at last.
void backScene() {
    createScene([callBack = closed] { callBack.call("closing the server list"); });
}

void close() {
    if (!popup || showsAll) {
        CCLog("no server list to close");
        return;
    }
    popup->removeFromParent();
    auto callBack = std::exchange(closed, {});
    callBack.call("closing the server list");
    if (engine::runningScene()->tag() == GEnum::EScene::eCreateRole)
        engine::replaceScene(createRoleLayer::createScene());
}

void onChooseServer(const ServerInfo& server) {
    if (loginLayer::getshowstatues())
        return;
    if (server.isHot) {
        showMessage(text("IDS_CURRENT_FULL_HOUSE"));
        return;
    }
    loginLayer::setshowstatues(true);
    serverChoice::enter(server,
                        playerInfo::getWexLoginType() == 0 ? playerInfo::getAccount() : playerInfo::getLoginUID());
    logincommon::ShowProgress();
}

const ServerInfo* getRecentlyLoginServer(int64_t serverId) {
    auto found = std::find_if(servers.begin(), servers.end(), [&](auto& s) { return s.serverID == serverId; });
    return found == servers.end() ? nullptr : &*found;
}

} // namespace wexAreaSelectionLayer
