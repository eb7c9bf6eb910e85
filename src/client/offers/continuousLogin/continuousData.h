// The notice of consecutive logins.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <string>

using native::BuffPacket;

namespace continuousData {

void receiveLoginRewardNotice(BuffPacket& packet);
int64_t getLianxuDays();
bool getOpenLoginDlg();
void setOpenLoginDlg(bool waits);
const std::string& getRewardName();
void setRewardName(const std::string& name);

} // namespace continuousData
