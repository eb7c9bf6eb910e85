// Logins by a social network. Its part of the phone answers with the player's id there, 15 to 17 digits that stay text
// all the way, or with a code below zero that says why there is none.
#pragma once

#include "client/start/login/commonLoginInterface.h"

#include <string>

namespace socialLogin {

// The game server tells the networks apart by the password that goes with the id: "<store>@@fb".
struct Network {
    int64_t loginType;
    const char* mark;
};
constexpr Network FACEBOOK{1, "fb"}, VK{2, "vk"}, GOOGLE{2, "gg"};

bool isId(const std::string& answer); // a whole number above 0

void askForServers(const std::string& id, const Network& network); // with this identity

// Says why there is no id, and 3 seconds later gives the login screen back.
void giveUp(const std::string& answer);

} // namespace socialLogin
