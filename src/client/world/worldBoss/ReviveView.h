// How long the player still has to wait after a battle with the boss, and the button that ends it for dragon coins.
#pragma once

#include "base/lib/Common.h"

namespace BossScene {

constexpr int64_t REVIVAL_PRICE = 2; // dragon coins

class ReviveView : public Node {
  public:
    ReviveView();

    void update(bool paysByItself); // many times a second; pays once for each wait
    static bool isWaiting();

  private:
    void pay();

    engine::Label* lable_ = nullptr;
    bool hasPaidByItself_ = false;
};

} // namespace BossScene
