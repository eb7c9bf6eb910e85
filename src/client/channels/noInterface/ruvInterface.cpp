#include "client/channels/noInterface/ruvInterface.h"

#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/kit/later.h"
#include "base/net/LoginRequestHandler.h"
#include "native/phone.h"

namespace ruvInterface {

namespace {

constexpr double ANSWER_DELAY = 1; // the shell is still in front when it answers

bool isDelivered = false;
std::string servers;
FullServiceConf allServers;

void callRUVServerList(const std::string& answer, const std::function<void()>& onAnswer) {
    if (!answer.empty()) {
        setNewServerList(answer);
        setNetCallBackStatus(true);
    }
    LoginRequestHandler::SendHeartbeatPacket(); // a maintenance ends by the server's clock, not by the phone's
    later(ANSWER_DELAY, onAnswer);
}

} // namespace

void RUVShowServerConfig(std::function<void()> onAnswer) {
    const native::phone::Reply answered = [onAnswer = std::move(onAnswer)](const std::string& answer) {
        callRUVServerList(answer, onAnswer);
    };
    if (!native::phone::callAndroid("com/ruv/morvessa/ruv/GameAction", "showServerConfig", {answered}))
        answered("");
}

bool getNetCallBackStatus() { return isDelivered; }
void setNetCallBackStatus(bool delivered) { isDelivered = delivered; }
const std::string& getNewServerList() { return servers; }
void setNewServerList(std::string list) { servers = std::move(list); }
void setFullServiceConf(FullServiceConf conf) { allServers = std::move(conf); }

std::string whyAllClosed() {
    const int64_t now = ServerTime::getZoneTime();
    if (!allServers.isMaintain || now < allServers.startTime || now > allServers.endTime)
        return "";
    return allServers.notice.empty() ? text("IDS_SERVER_MAINTENANCE") : allServers.notice;
}

} // namespace ruvInterface
