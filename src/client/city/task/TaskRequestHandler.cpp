#include "client/city/task/TaskRequestHandler.h"

#include "base/net/request.h"
#include "client/city/task/packetIds.h"

namespace TaskRequestHandler {

using namespace NetPacketID;

void SendAcceptTaskPacket(int64_t questId) { sendRequest(kAcceptTaskID, u16(questId)); }
void SendSubmitTaskPacket(int64_t questId) { sendRequest(kSubmitTaskID, u16(questId)); }
void SendGiveupCurrentTaskPacket(int64_t questId) { sendRequest(kGiveupCurrentTaskID, u16(questId)); }

} // namespace TaskRequestHandler
