#include "base/UiFrame/LPageBar.h"

namespace {
constexpr const char* DOT = "ui/common/pageDot_upSkin.png";
constexpr const char* CURRENT = "ui/common/pageDot_overSkin.png";
} // namespace

Ref<LPageBar> LPageBar::create(int total, std::function<void(int)> tapHandler) {
    auto bar = engine::make<LPageBar>();
    bar->tapHandler_ = std::move(tapHandler);
    bar->setTotalPage(total);
    return bar;
}

void LPageBar::setTotalPage(int total) {
    for (auto& dot : std::exchange(dots_, {}))
        dot->free();
    for (int page = 1; page <= total; ++page) {
        auto dot = LTouchLayer::create(DOT);
        dot->setPosition(static_cast<float>(page - 1) * FSX(20), 0);
        dot->onClick = [this, page] {
            setCurrentPage(page);
            tapHandler_.call("page dot", page);
        };
        addChild(dot);
        dots_.push_back(dot);
        setContentSize(FSX(20) * static_cast<float>(total), dot->height());
    }
    setCurrentPage(page_);
}

void LPageBar::setCurrentPage(int page) {
    page_ = page;
    for (int i = 0; i < getTotalPage(); ++i)
        dots_[i]->bgSprite()->setTexture(i + 1 == page ? CURRENT : DOT);
}
