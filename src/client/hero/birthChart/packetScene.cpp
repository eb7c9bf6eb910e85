#include "client/hero/birthChart/packetScene.h"

#include "client/hero/birthChart/HoroscopeBag.h"

namespace packetScene {

namespace {
Weak<HoroscopeBag> bag;
}

void pushScene() { openDialog(bag); }

void popScene() {
    if (bag)
        bag->free();
}

bool isOpen() { return bag != nullptr; }

} // namespace packetScene
