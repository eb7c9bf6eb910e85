// No screen uses this yet.
// Page dots for dialogs of touch layers (setTouchLayer): a tap on one chooses its page a quarter of a second later.
#pragma once

#include "base/UiFrame/LTouchLayer.h"

class LPageBar : public Node {
  public:
    static Ref<LPageBar> create(int total = 1, std::function<void(int page)> tapHandler = nullptr);

    void setTotalPage(int total);
    void setCurrentPage(int page); // tells nobody
    int getCurrentPage() const { return page_; }
    int getTotalPage() const { return static_cast<int>(dots_.size()); }
    void setTapHandler(std::function<void(int page)> handler) { tapHandler_ = std::move(handler); }

  protected:
    void cleaned() override { tapHandler_ = nullptr; }

  private:
    int page_ = 1;
    std::vector<Ref<LTouchLayer>> dots_;
    engine::Callback<void(int)> tapHandler_;
};
