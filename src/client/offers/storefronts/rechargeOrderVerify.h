// The receipts of what players have paid for. Each lies on the device, enciphered, from the moment the phone gives it
// until the server has taken it over: meanwhile it is sent every ten seconds, and as soon as a lost connection is back,
// whenever its buyer plays.
//
//     rechargeOrderVerify::handOver({.way = "app", .orderJson = receipt, .payFlag = origin, .buyer = buyer});
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace rechargeOrderVerify {

struct Receipt {
    std::string way = "google"; // Android's stores; "app" for the App Store
    std::string orderSign;      // what the App Store's receipt doesn't tell: product, player and server
    std::string orderJson;      // the proof itself; never logged
    std::string payFlag;        // the channel's tag for where purchases come from
    int64_t buyer = 0;          // as playerInfo::getPlayerID() was when he began to pay; 0: whoever plays
};
void handOver(const Receipt& receipt);
size_t getTimerTaskNum(); // how many still wait

void judgeOrderNeedVerify(); // at each login: goes on with those that an earlier run has left
void receiveServerVerify1(BuffPacket& packet);
void receiveServerVerify3(BuffPacket& packet); // refused, in the one store that is told; an open window hears instead

} // namespace rechargeOrderVerify
