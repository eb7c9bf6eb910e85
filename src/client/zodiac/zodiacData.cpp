#include "client/zodiac/zodiacData.h"

#include "base/kit/forgetPlayer.h"

namespace zodiacData {

namespace {
int64_t lastPassed = 0;
const ForgetsPlayer forgets([] { lastPassed = 0; });
} // namespace

int64_t getUsedFubenID() { return lastPassed; }
void setUsedFubenID(int64_t id) { lastPassed = id; }

} // namespace zodiacData
