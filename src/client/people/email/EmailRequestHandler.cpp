#include "client/people/email/EmailRequestHandler.h"

#include "base/net/request.h"
#include "client/people/email/packetIds.h"

namespace EmailRequestHandler {

using namespace NetPacketID;

void SendRequestEmailSummary() { sendRequest(kEmailSummaryRequstID, u8(0)); }
void SendEmailListPacket(int64_t first, int64_t last) { sendRequest(kEmailListID, u32(first), u32(last)); }
void SendReadEmailPacket(int64_t id) { sendRequest(kReadEmailID, u32(id)); }
void SendGetAllEnclosurePacket(int64_t id) { sendRequest(kGetAllEnclosureID, u32(id)); }
void SendDeleteEmailPacket(int64_t id) { sendRequest(kDeleteEmailID, u32(id)); }
void SendDeleteAllEmailPacket() { sendRequest(kDeleteAllEmailID, u8(0)); }
void SendOneKeyLingQuPacket() { sendRequest(kEmailOneKeyLingQuID, u8(0)); }

} // namespace EmailRequestHandler
