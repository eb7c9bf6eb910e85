// The login on the phone of the stores whose shells share one answer: those of publisher BQM, and DOV.
#pragma once

#include <string>

namespace loginSdk {

void start(); // this build's; nothing on a phone that its store is not on
void onBQMLoginCallback(const std::string& answer);

} // namespace loginSdk
