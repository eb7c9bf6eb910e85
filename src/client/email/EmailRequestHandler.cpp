/*
 * Asks for the mail summary with a request whose only content is one zero byte.
 */
#include "client/email/EmailRequestHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"

namespace EmailRequestHandler {

void SendRequestEmailSummary() { sendRequest(NetPacketID::kEmailSummaryRequstID, u8(0)); }

} // namespace EmailRequestHandler
