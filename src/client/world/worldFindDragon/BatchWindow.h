// The draws of a batch: what each has earned. The luck of each can be changed until all are confirmed; closed without
// that, they wait.
#pragma once

#include "base/kit/modalWindow.h"
#include "native/ZQDataList.h"

class BatchWindow : public ModalWindow {
  public:
    explicit BatchWindow(std::function<void()> onConfirm);

  private:
    void fill();
    void fillRow(size_t draw);

    std::vector<Ref<native::ZQDataListItem>> rows_;
    Ref<engine::Label> total_;
};
