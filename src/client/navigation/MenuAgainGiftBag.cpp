#include "client/navigation/MenuAgainGiftBag.h"

#include "client/unbuilt.h"

namespace MenuAgainGiftBag {

void receiveAgainGiftBagInfo(BuffPacket&) { unbuilt("MenuAgainGiftBag.receiveAgainGiftBagInfo"); }

} // namespace MenuAgainGiftBag
