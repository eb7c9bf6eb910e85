// The login scene, and the road from an identity into the game: server list, choice of a server, login, then a new role
// or the player's data. The partner list that follows opens the main city.
#pragma once

#include "engine/scene.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <string>

using engine::Ref;
using native::BuffPacket;

class LoginAdapter;

namespace loginLayer {

Ref<engine::Scene> createScene(); // once in a run: its heartbeat goes on for good
void replaceScene();
engine::Scene* getScene();
LoginAdapter& getLoginLayer(); // the form of this build's channel

// --- What the forms do
void btnLogin(const std::string& account, const std::string& password); // to the configured server
void btnLoginServer();                                                  // with the identity that is known
void btnOtherServer();                                                  // the list, as it is by now
void btnRegister();
void callLoginSdk(); // asks the phone for an identity, where the channel has one there
bool isKnown();      // somebody has one

// Asks for the servers with this identity: at once, or on the next connection.
void sendServerListWhenConnected(const std::string& uid, const std::string& password);

// --- Readers
void showServerListLayer(BuffPacket& packet);
void receiveLoginInfo(BuffPacket& packet);
void receiveUserDataInfo(BuffPacket& packet);
void receiveEmbattle(BuffPacket& packet);
void receivePlayerHeroCrystalNum(BuffPacket& packet);
void facebookShareCount(BuffPacket& packet);
void onKicked(BuffPacket& packet);

} // namespace loginLayer
