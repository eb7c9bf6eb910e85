// The mysterious shop.
#pragma once

namespace mysticalTraderLayer {

void requestUpdate();
void updateRefreshTime();

} // namespace mysticalTraderLayer
