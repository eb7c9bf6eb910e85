// A list of rows or pages; a row is known by its tag.
#pragma once

#include "engine/scroll.h"

namespace native {

using engine::Ref;

// Takes the size of the list's cell unless it is given one.
class ZQDataListItem : public engine::Node {
  public:
    static Ref<ZQDataListItem> create();
};

class ZQDataList : public engine::PagedList {
  public:
    static Ref<ZQDataList> create(engine::Size view, engine::Size cell, bool paged);

    void setVerticalFillOrder(bool topDown) { setTopDown(topDown); }
    void setListItemSize(float width, float height) { setCellSize({width, height}); }
    void setUsePage(bool paged) { setPaged(paged); }
    engine::Size getViewSize() const { return contentSize(); }
    void setScreenScale(float) {}                                                       // touches follow every scale
    void setHandlerPriority(int priority) { engine::Node::setTouchPriority(priority); } // it watches and never claims

    void addDataItem(Ref<engine::Node> item) { addItem(std::move(item)); }
    void reloadData() { reload(); }
    void removeAll() { removeAllItems(); }
    void trunPage(int page) { turnTo(page); } // glides there; openAt() does not
    int getPageIndex() const { return page(); }

    void addEventPageLoad(std::function<void(int page)> handler) { onPage(std::move(handler)); }
    void removeEventPageLoad() { onPage(nullptr); }
    void addEventItemTouch(std::function<void(ZQDataList& list, engine::Node& item)> handler);
    void removeEventItemTouch() { onItemTap(nullptr); }
};

} // namespace native
