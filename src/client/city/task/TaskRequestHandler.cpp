#include "client/city/task/TaskRequestHandler.h"

#include "base/kit/forgetPlayer.h"
#include "base/net/request.h"
#include "client/city/task/packetIds.h"

#include <utility>

namespace TaskRequestHandler {

using namespace NetPacketID;

namespace {

bool isUnanswered = false;
const ForgetsPlayer forgets([] { isUnanswered = false; });

void send(int64_t request, int64_t questId) {
    isUnanswered = true;
    sendRequest(request, u16(questId));
}

} // namespace

void SendAcceptTaskPacket(int64_t questId) { send(kAcceptTaskID, questId); }
void SendSubmitTaskPacket(int64_t questId) { send(kSubmitTaskID, questId); }
void SendGiveupCurrentTaskPacket(int64_t questId) { sendRequest(kGiveupCurrentTaskID, u16(questId)); }

void answered() { isUnanswered = false; }
bool forgetUnanswered() { return std::exchange(isUnanswered, false); }

} // namespace TaskRequestHandler
