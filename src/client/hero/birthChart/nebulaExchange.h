// Buys nebulas, which give other horoscopes experience, for gold.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace nebulaExchange {

void open();
void receive(BuffPacket& packet); // what has come of a purchase

} // namespace nebulaExchange
