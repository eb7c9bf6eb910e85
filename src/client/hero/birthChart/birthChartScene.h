// The exchange: horoscopes for the fragments that a hunter finds.
#pragma once

namespace birthChartScene {

void pushScene(); // over whatever scene runs

} // namespace birthChartScene
