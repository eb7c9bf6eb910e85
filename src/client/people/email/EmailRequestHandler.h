// Writers of the mail messages.
#pragma once

#include <cstdint>

namespace EmailRequestHandler {

void SendRequestEmailSummary();
void SendEmailListPacket(int64_t first, int64_t last); // positions in the mailbox, from 0, both included
void SendReadEmailPacket(int64_t id);
void SendGetAllEnclosurePacket(int64_t id); // takes what is attached to this mail
void SendDeleteEmailPacket(int64_t id);
void SendDeleteAllEmailPacket();
void SendOneKeyLingQuPacket(); // takes what is attached to any mail

} // namespace EmailRequestHandler
