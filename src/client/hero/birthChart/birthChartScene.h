// The exchange: horoscopes for the fragments that a hunter finds.
#pragma once

#include "client/hero/birthChart/horoscopeData.h"

namespace birthChartScene {

void pushScene();                                // over whatever scene runs
void receiveAnswer(BuffPacket& packet);          // to an exchange
bool isBought(const HoroscopeRecord& horoscope); // since the client runs

} // namespace birthChartScene
