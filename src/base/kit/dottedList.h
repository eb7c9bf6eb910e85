// A list that turns sideways by whole pages, with a dot for each under it. Dots and pages follow each other.
//
//     auto list = DottedList::create({780, 400}, {195, 200});
//     for (auto& pet : pets)
//         list->add(rowOf(pet));
//     list->reload();
#pragma once

#include "base/ui/UiPageBar.h"
#include "native/ZQDataList.h"

class DottedList : public Node {
  public:
    static Ref<DottedList> create(Size view, Size cell); // placed by its lower left corner, the dots below that

    void add(Ref<Node> item) { list_->addDataItem(std::move(item)); }
    void reload(); // after adding or removing
    void clear() { list_->removeAll(); }
    // Inside reload(), then as soon as another page is on its way: what stands beside the list is to belong to it.
    void onPage(std::function<void(int page)> handler) { onPage_ = std::move(handler); }
    native::ZQDataList& list() const { return *list_; }

  protected:
    void cleaned() override { onPage_ = nullptr; }

  private:
    Ref<native::ZQDataList> list_;
    Ref<UiPageBar> dots_;
    engine::Callback<void(int)> onPage_;
};
