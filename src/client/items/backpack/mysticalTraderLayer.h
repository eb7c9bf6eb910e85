// The mysterious shop.
#pragma once

#include <cstdint>

namespace mysticalTraderLayer {

void pushScene(int64_t npcId); // traderData::pushMysticalLayer() asks for what it shows
void redraw();                 // the offers of an open one
void redrawBuyers();

void requestUpdate(); // new offers, which are free now
void updateRefreshTime();

} // namespace mysticalTraderLayer
