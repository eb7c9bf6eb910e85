#include "client/hero/birthChart/packetScene.h"

#include "base/common/playerInfo.h"
#include "client/hero/birthChart/HoroscopeBag.h"
#include "client/items/backpack/windowHead.h"

namespace packetScene {

namespace {
Weak<HoroscopeBag> bag;
const Hears wanted(playerInfo::events(), Event_ShowHoroscopes, pushScene);
} // namespace

void pushScene() { openDialog(bag); }

void popScene() {
    if (bag)
        bag->free();
}

bool isOpen() { return bag != nullptr; }

} // namespace packetScene
