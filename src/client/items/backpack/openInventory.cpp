#include "client/items/backpack/openInventory.h"

#include "client/items/backpack/InventoryScreen.h"

namespace openInventory {

namespace {
Weak<InventoryScreen> screen;
}

void show(const Ref<InventoryScreen>& opened) {
    screen = opened;
    engine::runningScene()->addChild(opened, 65535);
}

engine::Node* window() { return screen.get(); }

void redraw() {
    if (screen)
        screen->redraw();
}

void showPackSlot(int64_t pos) {
    if (screen)
        screen->pack().showSlot(pos);
}

void showStorageSlot(int64_t pos) {
    if (screen)
        screen->showStorageSlot(pos);
}

void heroLeft(int64_t heroId) {
    if (screen)
        screen->heroLeft(heroId);
}

} // namespace openInventory
