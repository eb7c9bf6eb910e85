// Writers of the mail messages.
#pragma once

namespace EmailRequestHandler {

void SendRequestEmailSummary();

} // namespace EmailRequestHandler
