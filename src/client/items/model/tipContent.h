// What there is to say of an item, line by line, for a frame of any kind: tips, mail, prizes.
//     frame->put(tipContent(*packData::getGoodInfo(6150)), {16, 16});
#pragma once

#include "base/lib/Common.h"
#include "client/items/model/packData_tips.h"

Ref<Node> tipContent(const packData::GoodTipData& tip);   // none for a kind that nothing is known of
Ref<Node> offerContent(const packData::GoodTipData& tip); // what fills an empty worn slot: icon, name and price

constexpr Color3 TIP_PRICE{213, 111, 13}; // also of skills
