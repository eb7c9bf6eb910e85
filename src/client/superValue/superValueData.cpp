/*
 * The packet readers pass their names to unbuilt and leave the packet unread. getEndTime returns
 * an optional, so a caller must allow for no value.
 */
#include "client/superValue/superValueData.h"

#include "base/unbuilt.h"

namespace superValueData {

void recieveLimitInit(BuffPacket&) { unbuilt("superValueData.recieveLimitInit"); }
void recieveBuy(BuffPacket&) { unbuilt("superValueData.recieveBuy"); }
void recieveRechargeInit(BuffPacket&) { unbuilt("superValueData.recieveRechargeInit"); }
void recievePick(BuffPacket&) { unbuilt("superValueData.recievePick"); }
std::optional<int64_t> getEndTime() { return unbuilt<std::optional<int64_t>>("superValueData.getEndTime"); }

} // namespace superValueData
