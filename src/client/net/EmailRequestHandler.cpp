#include "client/net/EmailRequestHandler.h"

#include "client/net/NetPacketID.h"
#include "client/net/request.h"

namespace EmailRequestHandler {

void SendRequestEmailSummary() { sendRequest(NetPacketID::kEmailSummaryRequstID, u8(0)); }

} // namespace EmailRequestHandler
