// The mysterious shop.
#pragma once

namespace mysticalTraderLayer {

void pushScene(); // traderData::pushMysticalLayer() asks for what it shows
void redraw();    // an open one: offers and buyers

void requestUpdate(); // new offers, which are free now
void updateRefreshTime();

} // namespace mysticalTraderLayer
