#include "client/offers/vip/MenuAgainGiftBag.h"

#include "base/unbuilt.h"

namespace MenuAgainGiftBag {

void receiveAgainGiftBagInfo(BuffPacket&) { unbuilt("MenuAgainGiftBag.receiveAgainGiftBagInfo"); }

} // namespace MenuAgainGiftBag
