#include "client/login/loginLayer.h"

#include "client/unbuilt.h"

namespace loginLayer {

void showServerListLayer(BuffPacket&) { unbuilt("loginLayer.showServerListLayer"); }
void receiveLoginInfo(BuffPacket&) { unbuilt("loginLayer.receiveLoginInfo"); }
void receiveUserDataInfo(BuffPacket&) { unbuilt("loginLayer.receiveUserDataInfo"); }
void receiveEmbattle(BuffPacket&) { unbuilt("loginLayer.receiveEmbattle"); }
void receivePlayerHeroCrystalNum(BuffPacket&) { unbuilt("loginLayer.receivePlayerHeroCrystalNum"); }
void facebookShareCount(BuffPacket&) { unbuilt("loginLayer.facebookShareCount"); }
void onKicked(BuffPacket&) { unbuilt("loginLayer.onKicked"); }
Ref<engine::Scene> createScene() { return unbuilt<Ref<engine::Scene>>("loginLayer.createScene"); }
void replaceScene() { unbuilt("loginLayer.replaceScene"); }
engine::Scene* getScene() { return unbuilt<engine::Scene*>("loginLayer.getScene"); }
void btnLogin(const std::string&, const std::string&) { unbuilt("loginLayer.btnLogin"); }
void btnLoginServer() { unbuilt("loginLayer.btnLoginServer"); }
void btnRegister() { unbuilt("loginLayer.btnRegister"); }
void sendServerListWhenConnected() { unbuilt("loginLayer.sendServerListWhenConnected"); }
void startPushTip() { unbuilt("loginLayer.startPushTip"); }
bool getshowstatues() { return unbuilt<bool>("loginLayer.getshowstatues"); }
void setshowstatues(bool) { unbuilt("loginLayer.setshowstatues"); }
void communityByRJType() { unbuilt("loginLayer.communityByRJType"); }

} // namespace loginLayer
