#include "client/noInterface/iosRankInterface.h"

#include "base/unbuilt.h"

namespace iosRankInterface {

void updateRankData(int64_t, int64_t) { unbuilt("iosRankInterface.updateRankData"); }
void openRankWindows() { unbuilt("iosRankInterface.openRankWindows"); }

} // namespace iosRankInterface
