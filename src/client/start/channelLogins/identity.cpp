#include "client/start/channelLogins/identity.h"

#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/net/LoginRequestHandler.h"
#include "client/start/login/commonLoginInterface.h"
#include "client/start/login/loginLayer.h"

#include <optional>

namespace identity {

namespace {

Applicant whoLogsIn;
std::optional<Account> typed; // until the game server has let it in
int64_t begun = 0;            // logins
std::string named;            // by the phone; the list of servers may call him otherwise

void goOn(const std::string& uid, const std::string& password) {
    named = whoLogsIn.uid = uid;
    whoLogsIn.password = password;
    loginLayer::getLoginLayer().phoneAnswered();
    askForServers();
}

} // namespace

Applicant& applicant() { return whoLogsIn; }

bool isNobody(const std::string& uid) {
    return LoginRequestHandler::withoutStore(uid).find_first_not_of('0') == std::string::npos;
}

void accepted() {
    playerInfo::setLoginUID(whoLogsIn.uid);
    playerInfo::setAccount(whoLogsIn.account);
    playerInfo::setAccountPassword(whoLogsIn.password);
    playerInfo::setSessionID(whoLogsIn.sessionId);
    playerInfo::setLastLoginServer(whoLogsIn.lastServer);
    playerInfo::setServiceProvidersID(whoLogsIn.serviceProvidersId);
    playerInfo::setHvaToken(whoLogsIn.hvaToken);
    if (auto account = std::exchange(typed, std::nullopt))
        keepLastLogin(*account);
}

void forgetForm() {
    ++begun;
    typed.reset();
    whoLogsIn.account.clear();
}

void giveUp() {
    forgetForm();
    whoLogsIn.hasGivenUp = true;
    loginLayer::getLoginLayer().restore();
}

int64_t current() { return begun; }

Account lastLogin() { return {Record::getSecret("LastLogin_Account"), Record::getSecret("LastLogin_Password")}; }

void keepLastLogin(const Account& account) {
    Record::setSecret("LastLogin_Account", account.name);
    Record::setSecret("LastLogin_Password", account.password);
    Record::flush();
}

void keepOnceAccepted(const Account& account) { typed = account; }

bool accept(const std::string& uid, const std::string& password) {
    if (isNobody(uid) || password.empty()) {
        refuse();
        return false;
    }
    goOn(uid, password);
    return true;
}

bool acceptWithoutPassword(const std::string& uid) {
    if (isNobody(uid)) {
        refuse();
        return false;
    }
    goOn(uid, "");
    return true;
}

void refuse() { loginLayer::getLoginLayer().phoneRefused(); }
void askForServers() { loginLayer::sendServerListWhenConnected(named, whoLogsIn.password); }

} // namespace identity
