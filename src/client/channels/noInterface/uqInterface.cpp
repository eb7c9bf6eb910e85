#include "client/channels/noInterface/uqInterface.h"

#include "base/unbuilt.h"

namespace uqInterface {

void statisticsSelectArea(int64_t) { unbuilt("uqInterface.statisticsSelectArea"); }
void statisticsEnterGame() { unbuilt("uqInterface.statisticsEnterGame"); }
void statisticsExitGame() { unbuilt("uqInterface.statisticsExitGame"); }
void statisticsChangeLevel() { unbuilt("uqInterface.statisticsChangeLevel"); }

} // namespace uqInterface
