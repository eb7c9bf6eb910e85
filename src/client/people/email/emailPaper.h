// One mail as the mailbox shows it: who sent it, what it is about and when, its text, and what is attached. A tap on an
// attachment tells of it.
#pragma once

#include "base/lib/Common.h"
#include "client/people/email/emailData.h"

Ref<Node> emailPaper(const emailData::Email& mail, Size size, std::function<void()> takeEnclosures);

std::string truncateStr(const std::string& title); // as much of it as a row of the mailbox has room for
