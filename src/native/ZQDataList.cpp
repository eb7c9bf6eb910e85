#include "native/ZQDataList.h"

namespace native {

Ref<ZQDataListItem> ZQDataListItem::create() { return engine::make<ZQDataListItem>(); }

Ref<ZQDataList> ZQDataList::create(engine::Size view, engine::Size cell, bool paged) {
    auto list = engine::make<ZQDataList>();
    list->setContentSize(view);
    list->setCellSize(cell);
    list->setPaged(paged);
    return list;
}

void ZQDataList::addEventItemTouch(std::function<void(ZQDataList& list, engine::Node& item)> handler) {
    onItemTap([this, handler = std::move(handler)](engine::Node& item) { handler(*this, item); });
}

} // namespace native
