#include "client/net/EmailRequestHandler.h"

#include "client/unbuilt.h"

namespace EmailRequestHandler {

void SendRequestEmailSummary() { unbuilt("EmailRequestHandler.SendRequestEmailSummary"); }

} // namespace EmailRequestHandler
