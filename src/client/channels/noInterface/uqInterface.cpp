#include "client/channels/noInterface/uqInterface.h"

#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "native/phone.h"

namespace uqInterface {

namespace {

void tell(const char* method, std::vector<native::phone::Argument> texts) {
    if (isAndroid())
        native::phone::callAndroid("com/kestrune/Morvessa2/Morvessa2", method, std::move(texts));
}

std::string server() { return std::to_string(playerInfo::getServerID()); }

} // namespace

void statisticsSelectArea(int64_t serverId) { tell("goInServer", {std::to_string(serverId)}); }
void statisticsEnterGame() { tell("goInGame", {server()}); }
void statisticsChangeLevel() {
    tell("userRoleInfo", {server(), playerInfo::getNick(), std::to_string(playerInfo::getExpLevel())});
}
void statisticsExitGame() { tell("goLogout", {server()}); }

} // namespace uqInterface
