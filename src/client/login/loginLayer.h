// The login scene, and the road from an identity into the game.
#pragma once

#include "engine/scene.h"
#include "native/BuffPacket.h"

#include <string>

using engine::Ref;
using native::BuffPacket;

namespace loginLayer {

void showServerListLayer(BuffPacket& packet);
void receiveLoginInfo(BuffPacket& packet);
void receiveUserDataInfo(BuffPacket& packet);
void receiveEmbattle(BuffPacket& packet);
void receivePlayerHeroCrystalNum(BuffPacket& packet);
void facebookShareCount(BuffPacket& packet);
void onKicked(BuffPacket& packet);
Ref<engine::Scene> createScene();
void replaceScene();
engine::Scene* getScene();
void btnLogin(const std::string& account, const std::string& password); // the local-test channel's
void btnLoginServer();                                                  // with the identity that is known
void btnRegister();
void sendServerListWhenConnected(); // with the stored identity, at once or on the next connection
void startPushTip();                // schedules the reminders of the phone
bool getshowstatues();              // a choice of a server is under way
void setshowstatues(bool busy);
void communityByRJType();

} // namespace loginLayer
