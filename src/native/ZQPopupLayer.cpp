#include "native/widgets.h"

#include "engine/menu.h"

namespace native {

namespace {
constexpr int STEP = 256; // more than any popup uses for its own order
}

Ref<ZQPopupLayer> ZQPopupLayer::create() {
    return engine::make<ZQPopupLayer>();
}

void ZQPopupLayer::check() {
    setModal(true);
}

void ZQPopupLayer::entered() {
    ++ZQPopupManage::share().open_;
}
void ZQPopupLayer::exited() {
    --ZQPopupManage::share().open_;
}

ZQPopupManage& ZQPopupManage::share() {
    static ZQPopupManage manage;
    return manage;
}

int ZQPopupManage::count() const {
    return engine::MENU_PRIORITY - STEP * open_;
}

} // namespace native
