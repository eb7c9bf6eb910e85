/*
 * Answers with the number that unbuilt yields for this name.
 */
#include "client/crossServerGVG/guildGVGWarData.h"

#include "base/unbuilt.h"

namespace guildGVGWarData {

int64_t getActivityNoticeStatus() { return unbuilt<int64_t>("guildGVGWarData.getActivityNoticeStatus"); }

} // namespace guildGVGWarData
