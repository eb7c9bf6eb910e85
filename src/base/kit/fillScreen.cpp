#include "base/kit/fillScreen.h"

void fillScreen(Node& ground) {
    ground.setScale(std::max(winSize.width / ground.width(), winSize.height / ground.height()));
    ground.setAnchor(0.5F, 0.5F);
    ground.setPosition(winSize.width / 2, winSize.height / 2);
}

Ref<engine::Sprite> largerGround(engine::Sprite& carrier) {
    if (carrier.width() * carrier.scale() >= winSize.width)
        return nullptr;
    auto ground = engine::Sprite::create(carrier.frame());
    fillScreen(*ground);
    ground->setY(winSize.height - ground->height() * ground->scale() / 2); // what stands on top is seen whole
    carrier.showFrame({});
    return ground;
}
