// Which game server the client talks to. At the login it is the one that keeps the list of all others, afterwards the
// one that has let the player in. To log in, he visits another; a visit may lead nowhere, and then he comes back.
#pragma once

#include <cstdint>
#include <string>

namespace homeServer {

void visit(const std::string& address, int64_t port); // to log in there
void letIn();                                         // the login is accepted
void comeBack();                                      // from a visit; nothing when he is at home
bool isVisiting();                                    // a server that may not let him in
bool isAtLogin();                                     // not while only the second pack keeps him from the city

// --- For a connection that was lost
void reconnect();
void identify(); // says again who plays, unless nobody does: the server has forgotten the connection, not him

} // namespace homeServer
