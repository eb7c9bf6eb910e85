// The dialog that gives somebody flowers: three sizes of bouquets, and what he has got so far.
#pragma once

#include <cstdint>
#include <string>

namespace GiveFlowerDlg {

void giveFriendFlower(int64_t playerId, const std::string& name, int64_t templateId);
void BtnClose2(); // closes it, if it is open

} // namespace GiveFlowerDlg
