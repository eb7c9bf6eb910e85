#include "native/ZQList.h"

#include <algorithm>

namespace native {

Ref<ZQList> ZQList::create(engine::Size view) {
    auto list = engine::make<ZQList>();
    list->setContentSize(view);
    list->setScrollSize(view);
    return list;
}

void ZQList::addChild(const Ref<engine::Node>& content) {
    if (container().children().empty()) // whoever emptied it
        setScrollSize(contentSize());
    const bool showedEnd = offset().y >= 0 && !isMoving();
    float top = container().children().empty() ? height() : container().children().back()->boxInParent().y;
    engine::Rect box = content->boxInParent();
    content->setPosition(content->position() + engine::Vec2{-box.x, top - box.height - box.y});
    container().addChild(content);

    // The container grows downward: what it holds moves up in it, and it moves down by as much.
    float growth = std::max(0.0F, box.height - top);
    if (growth == 0)
        return;
    for (auto& child : container().children())
        child->setY(child->position().y + growth);
    container().setContentSize(width(), scrollSize().height + growth);
    container().setY(showedEnd ? 0 : offset().y - growth);
}

} // namespace native
