// What a gift package gives the player: points, and the items that are meant for every career or for his.
#pragma once

#include "client/items/rewards/reward.h"

namespace GiftPackageRead {

std::vector<Reward> getGiftPackageWuPing(int64_t packageId); // the highest number first

} // namespace GiftPackageRead
