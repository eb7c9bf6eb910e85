#include "client/start/channelLogins/socialLogin.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "base/net/LoginRequestHandler.h"
#include "client/start/login/loginLayer.h"

#include <map>

namespace socialLogin {

namespace {

const std::string& reasonFor(const std::string& answer) {
    static const std::map<std::string, const char*> REASONS{{"-1", "WEX_Login_Tip1"}, {"-2", "WEX_Login_Tip2"},
                                                            {"-3", "WEX_Login_Tip3"}, {"-4", "WEX_Login_Tip4"},
                                                            {"-5", "WEX_Login_Tip5"}, {"-6", "WEX_Login_Tip6"}};
    auto reason = REASONS.find(answer);
    return text(reason == REASONS.end() ? "WEX_Login_Tip7" : reason->second);
}

} // namespace

bool isId(const std::string& answer) {
    return answer.find_first_not_of("0123456789") == std::string::npos &&
           answer.find_first_not_of('0') != std::string::npos;
}

void askForServers(const std::string& id, const Network& network) {
    playerInfo::setLoginUID(id);
    playerInfo::setWexLoginType(network.loginType);
    LoginRequestHandler::sendServerListPacket(STOREID, id, STORE + "@@" + network.mark);
}

void giveUp(const std::string& answer) {
    later(0.1, [answer] { showMessage(reasonFor(answer)); });
    later(3, [] { loginLayer::getLoginLayer().restore(); });
}

} // namespace socialLogin
