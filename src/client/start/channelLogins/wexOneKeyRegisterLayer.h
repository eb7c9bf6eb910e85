// Publisher WEX makes an account for this device, once: the popup shows its name and password, and logs in with it.
#pragma once

#include "client/start/channelLogins/identity.h"

#include <functional>

namespace wexOneKeyRegisterLayer {

// The form gets the account as soon as there is one.
void showOneKeyRegister(std::function<void(const identity::Account&)> onAccount);
bool getShowState();

} // namespace wexOneKeyRegisterLayer
