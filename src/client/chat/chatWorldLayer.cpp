#include "client/chat/chatWorldLayer.h"

#include "client/lib/Common.h"
#include "client/mainui/MainScene.h"
#include "client/unbuilt.h"

namespace chatWorldLayer {

void createScene(engine::Scene&) { unbuilt("chatWorldLayer.createScene"); }

void setVisible(bool visible) {
    constexpr double SLIDE = 0.5;
    constexpr float AWAY = 240;
    engine::Node* button = MainScene::worldButton();
    if (!button)
        return;
    button->stopAllActions();
    button->runAction(act::moveTo(SLIDE, {button->position().x, FSY(5) - (visible ? 0 : AWAY)}));
}

} // namespace chatWorldLayer
