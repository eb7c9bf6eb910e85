// An egg with what is to be said of it: whole, or cracked until it is whole again. Placed by the egg's middle.
#pragma once

#include "base/UiFrame/LButton.h"

class EggView : public Node {
  public:
    struct Taps {
        std::function<void()> smash, hurry; // hurry: it shall be whole at once
    };
    EggView(int64_t egg, Taps taps);

    void show();                             // as smashEggData knows it now
    void crack(std::function<void()> after); // plays it

  private:
    int64_t egg_;
    Taps taps_;
    Ref<Node> content_;
};
