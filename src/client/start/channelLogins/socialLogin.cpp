#include "client/start/channelLogins/socialLogin.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "client/channels/noInterface/wexInterface.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/login/loginLayer.h"

namespace socialLogin {

bool isId(const std::string& answer) {
    return answer.find_first_not_of("0123456789") == std::string::npos &&
           answer.find_first_not_of('0') != std::string::npos;
}

void askForServers(const std::string& id, const Network& network) {
    identity::applicant().uid = id;
    playerInfo::setWexLoginType(network.loginType);
    loginLayer::sendServerListWhenConnected(id, STORE + "@@" + network.mark);
}

void giveUp(const std::string& answer) {
    wexInterface::tellRefusal(answer);
    later(3, [login = identity::current()] {
        if (login == identity::current())
            loginLayer::getLoginLayer().restore();
    });
}

} // namespace socialLogin
