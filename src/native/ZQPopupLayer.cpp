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

void ZQPopupLayer::entered() { ++ZQPopupManage::share().open_; }
void ZQPopupLayer::exited() { --ZQPopupManage::share().open_; }

} // namespace native
