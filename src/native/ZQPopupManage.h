// Knows how many popups are open, and the touch priorities that follow from it.
#pragma once

namespace native {

class ZQPopupManage {
  public:
    static ZQPopupManage& share();

    // The touch-priority base of the newest popup; lower for each one that is open. What must take touches inside it
    // uses count() - 1, as its buttons do from check() on; what is to block it uses count() - 200.
    int count() const;

  private:
    friend class ZQPopupLayer;
    int open_ = 0;
};

} // namespace native
