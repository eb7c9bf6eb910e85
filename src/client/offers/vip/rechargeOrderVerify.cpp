#include "client/offers/vip/rechargeOrderVerify.h"

#include "base/unbuilt.h"

namespace rechargeOrderVerify {

void receiveServerVerify1(BuffPacket&) { unbuilt("rechargeOrderVerify.receiveServerVerify1"); }
void judgeOrderNeedVerify() { unbuilt("rechargeOrderVerify.judgeOrderNeedVerify"); }

} // namespace rechargeOrderVerify
