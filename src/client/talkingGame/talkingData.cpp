#include "client/talkingGame/talkingData.h"

#include "client/unbuilt.h"

namespace talkingData {

void setUserInfo() { unbuilt("talkingData.setUserInfo"); }

} // namespace talkingData
