#include "client/channels/noInterface/wexInterface.h"

#include "base/common/Event.h"
#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "base/unbuilt.h"
#include "native/phone.h"

namespace wexInterface {

namespace {
const Hears level(playerInfo::events(), Event::Event_ExpLevel,
                  [](const EventData& level) { ADLevelUp(level.number()); });
}

void ADLevelUp(int64_t) { unbuilt("wexInterface.ADLevelUp"); }
void ADLogin(const std::string&) { unbuilt("wexInterface.ADLogin"); }
void newInstallStatistics() {
    if (isAndroid())
        native::phone::callAndroid("com/google/analytics/tracking/android/CampaignTracking", "installCountUrl", {" "},
                                   "(Ljava/lang/String;)V");
}
void newUserRegisterStatistics() { unbuilt("wexInterface.newUserRegisterStatistics"); }
void newCreateRoleStatistics(const std::string&) { unbuilt("wexInterface.newCreateRoleStatistics"); }
std::string getTheInviterUID() { return unbuilt<std::string>("wexInterface.getTheInviterUID"); }
void setTheInviterUID(const std::string&) { unbuilt("wexInterface.setTheInviterUID"); }
void sendInviteFriends(const std::string&) { unbuilt("wexInterface.sendInviteFriends"); }
void openFBInviteFriends() { unbuilt("wexInterface.openFBInviteFriends"); }
void onMutualGeneralize() { unbuilt("wexInterface.onMutualGeneralize"); }
bool getBuiltInLogin() { return unbuilt<bool>("wexInterface.getBuiltInLogin"); }

} // namespace wexInterface
