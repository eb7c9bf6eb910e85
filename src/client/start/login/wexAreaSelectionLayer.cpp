#include "client/start/login/wexAreaSelectionLayer.h"

#include "base/UiFrame/logincommon.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/channels/noInterface/wexInterface.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/login/commonLoginInterface.h"
#include "client/start/login/loginLayer.h"
#include "client/start/login/serverPopup.h"
#include "native/phone.h"

#include <array>

namespace wexAreaSelectionLayer {

namespace {

constexpr std::array<const char*, 3> REGION_LABELS{
    "ui/areaSelection/wexArea/us.png", "ui/areaSelection/wexArea/asia&ocean.png", "ui/areaSelection/wexArea/eu.png"};
constexpr const char* NEW_UP = "ui/areaSelection/wexArea/btn_hot.png";
constexpr const char* DEFAULT_UP = "ui/areaSelection/wexArea/areaBtn_upSkin.png";
constexpr float HEADER = 80; // of the window's picture

std::vector<ServerInfo> servers; // ascending ids, each once
std::vector<int64_t> recent;
std::array<std::vector<ServerInfo>, 3> regions;
Weak<ModalWindow> popup;
engine::Callback<void()> closed;

// Accounts of the login form are known to the server list by their name, the others by the channel's id.
std::string accountId(const std::string& channelUid) {
    const std::string& typed = identity::applicant().account;
    return playerInfo::getWexLoginType() == 0 && !typed.empty() ? typed : channelUid;
}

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
    auto button = serverButton(server, up, {.greyDisabled = true}, badge);
    auto mark = engine::Sprite::create("ui/areaSelection/wexArea/yt.png");
    mark->setPosition(2, button->height() / 2);
    button->addChild(mark, 4);
    button->setEnabled(server.serverStatu != 0);
    button->setTapHandler([id = server.serverID] {
        if (const ServerInfo* chosen = getRecentlyLoginServer(id))
            onChooseServer(*chosen);
    });
    return button;
}

void put(Node& panel, const std::string& picture, Vec2 centre) {
    auto sprite = engine::Sprite::create(picture);
    sprite->setPosition(centre);
    panel.addChild(sprite, 1);
}

void putCentred(Node& panel, const Ref<Node>& node, Vec2 centre) {
    node->setPosition(centre - Vec2{node->width() / 2, node->height() / 2});
    panel.addChild(node, 1);
}

// The one popup in place of the other. A login form that has fields hides them meanwhile.
Node& openPopup(bool all) {
    if (popup)
        popup->close();
    popup = openServerPopup({.frame = "ui/areaSelection/wexArea/area_background.png",
                             .size = {},
                             .closeImage = all || storeIs({"VX", "RJ"}) ? "" : DEFAULT_WINDOW_Close});
    if (popup->closeButton())
        popup->closeButton()->setTapHandler(close);
    loginLayer::getLoginLayer().setEditVisible(false);
    return popup->panel();
}

Vec2 inColumn(const Node& panel, size_t region, float y) {
    return {panel.width() / 2 + (static_cast<float>(region) - 1) * 300, y};
}

void showRegions(Node& panel, float y) {
    for (size_t region = 0; region < regions.size(); ++region)
        put(panel, REGION_LABELS[region], inColumn(panel, region, y));
}

// The last record of each region, where it is new.
void showNewest(Node& panel, float y) {
    for (size_t region = 0; region < regions.size(); ++region)
        if (!regions[region].empty() && regions[region].back().isNew)
            putCentred(panel, cellOf(regions[region].back(), "ui/areaSelection/hot.png"), inColumn(panel, region, y));
}

void showRecent(Node& panel, float y, size_t most) {
    std::vector<Ref<LButton>> cells;
    for (size_t i = 0; i < std::min(most, recent.size()); ++i)
        if (const ServerInfo* server = getRecentlyLoginServer(recent[i]))
            cells.push_back(cellOf(*server, ""));
    putCentred(panel, serverRow(cells, 3 * SERVER_CELL.width), {panel.width() / 2, y});
}

// A thin bar beside a list that shows how far it has been scrolled.
void addScrollBar(Node& panel, native::ZQDataList& list) {
    constexpr float WIDTH = 6;
    Size view = list.contentSize();
    float part = view.height / std::max(view.height, list.scrollSize().height);
    if (part == 1) // it shows all it has
        return;
    auto track = engine::ColorLayer::create({20, 10, 4, 150}, {WIDTH, view.height});
    auto thumb = engine::ColorLayer::create({216, 168, 72, 255}, {WIDTH, view.height * part});
    auto follow = [&list, view, thumb = thumb.get()] {
        float share = -list.offset().y / (list.scrollSize().height - view.height);
        thumb->setPosition(0, std::clamp(share, 0.0F, 1.0F) * (view.height - thumb->height()));
    };
    track->addChild(thumb);
    track->setPosition(list.position() + Vec2{view.width, 0});
    panel.addChild(track, 1);
    list.onScroll(follow);
    follow();
}

void showFirst() {
    Node& panel = openPopup(false);
    float middle = panel.width() / 2, top = panel.height() - HEADER;
    bool soon = showSoonOpen(panel, servers, {middle, 48});
    put(panel, "ui/areaSelection/wexArea/last-login.png", {middle, top + HEADER / 2});
    showRecent(panel, top - 66, soon ? 1 : servers.size());
    put(panel, "ui/areaSelection/wexArea/newServer.png", {middle, top - 160});
    showRegions(panel, top - 226);
    showNewest(panel, top - 292);
    auto more = LButton::create(DEFAULT_UP, {.caption = text("Area_More_Servers")});
    more->setTapHandler(createMoreScene);
    putCentred(panel, more, {middle, top - 410});
}

} // namespace

void serverListInfo(BuffPacket& packet, std::function<void()> onFail) {
    keep({});
    recent.clear();
    auto reply = serverChoice::read(packet);
    if (reply.answer != serverChoice::Answer::Listed)
        return tellRefusedList(reply, popup, closed, onFail);
    keep(std::move(reply.servers));
    identity::applicant().lastServer = reply.lastServer;
    std::string uid = std::to_string(reply.channelUid);
    if (isAndroid())
        native::phone::callAndroid("com/kestrune/Morvessa2/Morvessa2", "setChartboostUid", {uid},
                                   "(Ljava/lang/String;)V");
    identity::applicant().serviceProvidersId = uid;
    identity::applicant().uid = accountId(uid);
    wexInterface::ADLogin(identity::applicant().uid);
    recent = std::move(reply.recent);
    createScene(std::move(onFail));
    identity::applicant().sessionId = reply.sessionId;
}

void createScene(std::function<void()> onClose) {
    closed = std::move(onClose);
    showFirst();
}

void createMoreScene() {
    Node& panel = openPopup(true);
    float middle = panel.width() / 2, top = panel.height() - HEADER;
    auto back =
        LButton::create("ui/areaSelection/wexArea/back_upSkin.png", "ui/areaSelection/wexArea/back_downSkin.png");
    back->setTapHandler(backScene);
    putCentred(panel, back, {16 + back->width() / 2, top + HEADER / 2 - 4});
    put(panel, "ui/areaSelection/wexArea/server-list.png", {middle, top + HEADER / 2});
    showRegions(panel, top - 34);
    for (size_t region = 0; region < regions.size(); ++region) {
        std::vector<Ref<LButton>> cells;
        for (auto server = regions[region].rbegin(); server != regions[region].rend(); ++server)
            cells.push_back(cellOf(*server, badgeOf(*server)));
        auto list = serverList(cells, {SERVER_CELL.width, top - 90});
        putCentred(panel, list, inColumn(panel, region, 30 + list->height() / 2));
        addScrollBar(panel, *list);
    }
}

void backScene() { showFirst(); } // what is to happen when the choice is closed at last stays

void close() {
    if (!popup) {
        CCLog("no server list to close");
        return;
    }
    closeServerPopup(popup, closed);
}

void onChooseServer(const ServerInfo& server) {
    if (logincommon::isProgressShown())
        return;
    if (std::string why = serverChoice::whyClosed(server); !why.empty()) {
        showMessage(why);
        return;
    }
    serverChoice::enter(server, accountId(identity::applicant().uid));
    logincommon::ShowProgress();
}

const ServerInfo* getRecentlyLoginServer(int64_t serverId) {
    auto found = std::find_if(servers.begin(), servers.end(), [&](auto& s) { return s.serverID == serverId; });
    return found == servers.end() ? nullptr : &*found;
}

} // namespace wexAreaSelectionLayer
