#include "base/kit/dottedList.h"

namespace {
constexpr float DOTS_BELOW = 20;
}

Ref<DottedList> DottedList::create(Size view, Size cell) {
    auto list = engine::make<DottedList>();
    DottedList* self = list.get();
    list->setContentSize(view);
    list->list_ = native::ZQDataList::create(view, cell, true);
    list->list_->setDirection(engine::ScrollDirection::Horizontal);
    list->list_->setAnchor(0, 0);
    list->addChild(list->list_);
    list->dots_ = UiPageBar::create(1, 1, [self](int page) { self->list_->trunPage(page); });
    list->dots_->setPosition(view.width / 2, -DOTS_BELOW);
    list->addChild(list->dots_);
    list->list_->onTurn([self](int page) {
        self->dots_->setCurrentPage(page);
        self->onPage_.call("page", page);
    });
    return list;
}

void DottedList::reload() {
    list_->reloadData();
    if (list_->pageCount() == dots_->getTotalPage())
        return;
    Vec2 place = dots_->position();
    dots_->removeFromParent();
    dots_ = UiPageBar::create(list_->getPageIndex(), list_->pageCount(), [this](int page) { list_->trunPage(page); });
    dots_->setPosition(place);
    addChild(dots_);
}
