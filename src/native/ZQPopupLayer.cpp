#include "native/ZQPopupLayer.h"

#include "engine/menu.h"
#include "native/ZQPopupManage.h"

namespace native {

ZQPopupManage& ZQPopupManage::share() {
    static ZQPopupManage one;
    return one;
}

int ZQPopupManage::count() const { return engine::MENU_PRIORITY - open_; }

Ref<ZQPopupLayer> ZQPopupLayer::create() { return engine::make<ZQPopupLayer>(); }

void ZQPopupLayer::check() {
    setModal(true);
    setButtonPriority(ZQPopupManage::share().count() - 1);
}

namespace {
int shown = 0;
}

void ZQPopupLayer::entered() {
    ++shown;
    ++ZQPopupManage::share().open_;
}

// The numbers never rise again under a popup that stays: what it has placed by them would get ahead of its buttons.
void ZQPopupLayer::exited() {
    if (--shown == 0)
        ZQPopupManage::share().open_ = 0;
}

} // namespace native
