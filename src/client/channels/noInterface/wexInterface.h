// Publisher WEX's side of the phone: invitations among friends, and who is told of installations, players and levels.
// Each call does something on the phones that have it, most of them on Android only.
#pragma once

#include "native/phone.h"

#include <cstdint>
#include <string>

namespace wexInterface {

// --- Facebook
void askFacebook(native::phone::Reply answered);    // Android: the player's id there, or a code below zero
void tellRefusal(const std::string& facebooksCode); // in a moment, as a message

void openFBInviteFriends(); // Facebook's own page for it; signs in there first
bool getBuiltInLogin();     // whether Facebook has answered to that, be it with a refusal
void setBuiltInLogin(bool hasAnswered);

void getFacebookInviteData(); // asks whose invitation the player has followed
std::string getTheInviterUID();
void setTheInviterUID(const std::string& uid);
void sendInviteFriends(const std::string& uid); // to the game server, who thanks the inviter

// --- Campaigns
void newInstallStatistics();
void newUserRegisterStatistics();
void newCreateRoleStatistics(const std::string& name);

// --- Attribution
void ADreg(const std::string& kind, const std::string& id);  // a new account at the publisher
native::phone::Argument playersName(const std::string& uid); // which no log shows where he has typed it
void ADLogin(const std::string& uid);
void ADLevelUp(int64_t level);

// --- The publisher's other games, and his shop window
void onMutualGeneralize();
void onGeneralizeExitGame();
void ADUpdateGame();
void ShowAppactionWall();

// --- What his web services want to see
struct TimeAndToken {
    std::string time, token;
};
TimeAndToken getTimeAndToken();
std::string getDeviceId(); // the same on all devices

} // namespace wexInterface
