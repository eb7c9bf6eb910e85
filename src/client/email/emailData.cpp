#include "client/email/emailData.h"

#include "client/unbuilt.h"

namespace emailData {

void receiveEmailSummary(BuffPacket&) { unbuilt("emailData.receiveEmailSummary"); }
EmailSummary getSummaryData() { return unbuilt<EmailSummary>("emailData.getSummaryData"); }

} // namespace emailData
