#include "base/net/homeServer.h"

#include "base/common/GEnum.h"
#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "base/net/LoginRequestHandler.h"
#include "engine/scene.h"
#include "native/ClientManager.h"

#include <optional>

namespace homeServer {

namespace {

struct Server {
    std::string address;
    int64_t port = 0;
};
std::optional<Server> visited; // none at home
std::optional<Server> home;    // has let the player in; none before
bool hasOneMoreTry = false;    // where a login is under way: it may go on

Server keeperOfTheList() { return {GLOBAL_CONFIG.text("serverIP"), GLOBAL_CONFIG.whole("serverPort")}; }

void connect(const Server& server) {
    native::ClientManager::shared().create().ConnectServer(server.address, static_cast<int>(server.port));
}

void goHome() {
    visited.reset();
    if (isAtLogin())
        home.reset(); // he was let in, but his data have got lost
    connect(home.value_or(keeperOfTheList()));
    identify();
}

} // namespace

bool isVisiting() { return visited.has_value(); }

bool isAtLogin() {
    const engine::Scene* scene = engine::runningScene();
    return scene && scene->tag() == GEnum::EScene::eLogin && !playerInfo::getMainRoleInfo();
}

void visit(const std::string& address, int64_t port) {
    visited = {address, port};
    hasOneMoreTry = true;
    connect(*visited);
}

void letIn() {
    home = std::exchange(visited, std::nullopt).value_or(keeperOfTheList());
    hasOneMoreTry = true;
}

void comeBack() {
    if (visited || (home && isAtLogin()))
        goHome();
}

void reconnect() {
    auto* client = native::ClientManager::shared().getClient();
    if (!client)
        return;
    const bool isHome = !visited && !isAtLogin();
    if (std::exchange(hasOneMoreTry, false) || isHome)
        client->ReconnectServer();
    else
        goHome();
}

void identify() {
    if (!home || visited)
        return;
    std::string uid = playerInfo::getLoginUID();
    if (uid.find("@@") == std::string::npos)
        uid = STORE + "@@" + uid; // for the server alone: to publishers he stays who he was
    LoginRequestHandler::sendResetConnection(playerInfo::getPlayerID(), uid);
}

} // namespace homeServer
