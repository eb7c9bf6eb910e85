// No screen uses this yet.
// A row of stars, the first ones full.
#pragma once

#include "base/lib/Common.h"

class UiStarLevel : public Node {
  public:
    static Ref<UiStarLevel> create(int maxLevel); // none for 0 or less; all are full at first
    void setLevel(double level);                  // whole stars

  private:
    std::vector<Ref<engine::Sprite>> stars_;
};
