// The city's display, as the other scenes with a map show it too.
#include "base/common/playerInfo.h"
#include "client/battle/player/mapDisplay.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/mainui/PlayerInfoView.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/people/chat/chatWorldLayer.h"
#include "engine/clock.h"

namespace {

mapDisplay::Shown addTo(engine::Scene& scene) {
    MainScene::addWorldButton(scene);
    chatWorldLayer::createScene(scene);
    auto menu = MenuBottom::createLayer();
    scene.addChild(menu, 2);
    auto head = PlayerInfoView::create(scene, playerInfo::getPlayerTempID());
    return {head.get(), menu.get(), MainScene::worldButton()};
}

void goHome(mapDisplay::LeftBy how) {
    if (how == mapDisplay::LeftBy::Button)
        MainScene::setSaveTime(engine::clock::deviceSeconds());
    MainScene::replaceScene();
}

const mapDisplay::MadeBy here({
    .addTo = addTo,
    .showChat = chatWorldLayer::setVisible,
    .fold = MenuBottom::hideBar,
    .goHome = goHome,
});

} // namespace
