// The connection to the server that several game servers share for their contests. Without its address in the
// configuration there is none, and every call does nothing.
#pragma once

namespace CrossServerNet {

void dealClientNet();   // prepares the client
bool isConnectServer(); // whether the configuration names a server
void connectServer();   // each time the city is entered; once is enough

void processNetDisconnect(); // the player hears nothing of it
void processReconnect(int status);
void sendLoginPacket();
void SendHeartbeatPacket();

} // namespace CrossServerNet
