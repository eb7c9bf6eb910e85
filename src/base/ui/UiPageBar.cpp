#include "base/ui/UiPageBar.h"

#include "base/ui/UiHelper.h"

Ref<UiPageBar> UiPageBar::create(int currentPage, int totalPages, std::function<void(int)> onPageChange) {
    auto bar = engine::make<UiPageBar>();
    bar->current_ = std::max(1, currentPage);
    bar->total_ = bar->mostPage_ = std::max(1, totalPages);
    bar->group_ = (bar->current_ - 1) / bar->mostPage_;
    bar->onPageChange_ = std::move(onPageChange);
    bar->setAnchor(0.5F, 0.5F);
    bar->initBar();
    return bar;
}

void UiPageBar::initBar() {
    removeAllChildren();
    dots_.clear();
    float height = Picture("ui/common/button9_normal.png").size().height;
    float x = space_;
    int count = std::min(mostPage_, total_ - group_ * mostPage_);
    for (int i = 1; i <= count; ++i) {
        auto dot = UiHelper::Button("ui/common/pageDot_upSkin.png",
                                    [this, i] {
                                        int page = group_ * mostPage_ + i;
                                        if (page <= total_)
                                            showPage(page);
                                    },
                                    {.selected = "ui/common/pageDot_overSkin.png"});
        dot->setPosition(x, (height - dot->height()) / 2);
        dot->setTouchGrowth({space_ / 2, space_ / 2}); // it is smaller than a finger
        x += dot->width() + space_;
        addChild(dot);
        dots_.push_back(dot);
    }
    setContentSize(x, height);
    selectPage(current_);
}

void UiPageBar::selectPage(int page) {
    int lit = (page - 1) % mostPage_;
    for (int i = 0; i < static_cast<int>(dots_.size()); ++i)
        i == lit ? dots_[i]->select() : dots_[i]->unselect();
}

void UiPageBar::setCurrentPage(int page) {
    if (page < 1 || page > total_)
        return;
    current_ = page;
    group_ = (page - 1) / mostPage_;
    selectPage(page);
}

void UiPageBar::setTotalPage(int total) {
    if (total < 0)
        return;
    total_ = std::max(1, total);
    initBar();
}

void UiPageBar::showPage(int page) {
    selectPage(page);
    onPageChange_.call("page dot", page);
}
