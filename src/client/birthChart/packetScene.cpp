#include "client/birthChart/packetScene.h"

#include "client/birthChart/HoroscopeBag.h"

namespace packetScene {

namespace {
Weak<HoroscopeBag> bag;
}

void pushScene() {
    popScene();
    auto opened = engine::make<HoroscopeBag>();
    bag = opened;
    engine::runningScene()->addChild(opened, 65535);
}

void popScene() {
    if (bag)
        bag->free();
}

bool isOpen() { return bag != nullptr; }

} // namespace packetScene
