/*
 * Each function passes only its own name to unbuilt; accounts, levels, quest ids and causes are
 * not used.
 */
#include "client/talkingGame/talkingData.h"

#include "base/unbuilt.h"

namespace talkingData {

void setUserInfo() { unbuilt("talkingData.setUserInfo"); }
void setLevel(const std::string&, int64_t) { unbuilt("talkingData.setLevel"); }
void onMissionBegin(int64_t) { unbuilt("talkingData.onMissionBegin"); }
void onMissionEnd(int64_t, const std::string&, int64_t) { unbuilt("talkingData.onMissionEnd"); }

} // namespace talkingData
