// The dialog that gives a flower.
#pragma once

#include <cstdint>
#include <string>

namespace GiveFlowerDlg {

void giveFriendFlower(int64_t playerId, const std::string& name, int64_t templateId);

} // namespace GiveFlowerDlg
