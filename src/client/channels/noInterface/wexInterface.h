// Invitations, campaign and attribution events of one publisher.
#pragma once

#include <cstdint>
#include <string>

namespace wexInterface {

void ADLevelUp(int64_t level);
void ADLogin(const std::string& uid);
void newInstallStatistics();
void newUserRegisterStatistics();
void newCreateRoleStatistics(const std::string& name);
std::string getTheInviterUID();
void setTheInviterUID(const std::string& uid);
void sendInviteFriends(const std::string& uid);
void openFBInviteFriends(); // the social network's own page for it; signs in there first
void onMutualGeneralize();  // the publisher's other games
bool getBuiltInLogin();

} // namespace wexInterface
