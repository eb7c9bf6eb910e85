#include "client/talkingGame/talkingData.h"

#include "client/unbuilt.h"

namespace talkingData {

void setUserInfo() { unbuilt("talkingData.setUserInfo"); }
void setLevel(const std::string&, int64_t) { unbuilt("talkingData.setLevel"); }

} // namespace talkingData
