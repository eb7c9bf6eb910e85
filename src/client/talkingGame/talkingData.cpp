#include "client/talkingGame/talkingData.h"

#include "base/unbuilt.h"

namespace talkingData {

void setUserInfo() { unbuilt("talkingData.setUserInfo"); }
void setLevel(const std::string&, int64_t) { unbuilt("talkingData.setLevel"); }

} // namespace talkingData
