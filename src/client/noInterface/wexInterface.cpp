#include "client/noInterface/wexInterface.h"

#include "client/unbuilt.h"

namespace wexInterface {

void ADLevelUp(int64_t) { unbuilt("wexInterface.ADLevelUp"); }
void ADLogin(const std::string&) { unbuilt("wexInterface.ADLogin"); }
void newInstallStatistics() { unbuilt("wexInterface.newInstallStatistics"); }
void newUserRegisterStatistics() { unbuilt("wexInterface.newUserRegisterStatistics"); }
void newCreateRoleStatistics(const std::string&) { unbuilt("wexInterface.newCreateRoleStatistics"); }
std::string getTheInviterUID() { return unbuilt<std::string>("wexInterface.getTheInviterUID"); }
void setTheInviterUID(const std::string&) { unbuilt("wexInterface.setTheInviterUID"); }
void sendInviteFriends(const std::string&) { unbuilt("wexInterface.sendInviteFriends"); }
bool getBuiltInLogin() { return unbuilt<bool>("wexInterface.getBuiltInLogin"); }

} // namespace wexInterface
