// What the bag offers to do with an item, as buttons of its tip.
#pragma once

#include "client/items/model/packData_tips.h"

namespace packData {

// An item of the player with the bag's buttons.
enum class TipPlace { Worn = 1, Pack = 2 };
std::optional<GoodTipData> getWuPingInfo(int64_t itemId, TipPlace where);

// What can fill an empty worn slot: the offer, and the piece of it that the bag already holds (0 for none). Weapons are
// not offered.
struct SlotOffer {
    GoodTipData tip;
    int64_t wuPingId = 0;
};
std::optional<SlotOffer> getBuyGoodInfo(int64_t slot);

} // namespace packData
