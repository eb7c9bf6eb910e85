// Analytics, switched off.
#pragma once

namespace talkingData {

void setUserInfo();

} // namespace talkingData
