// A modal layer: from check() on, what is in it takes touches ahead of everything beneath, and nothing reaches that.
#pragma once

#include "engine/sprite.h"

namespace native {

using engine::Ref;

class ZQPopupLayer : public engine::Layer {
  public:
    static Ref<ZQPopupLayer> create();

    // Once it is filled. Its buttons then take touches at ZQPopupManage's count() - 1 at the latest: a full-screen
    // layer in the popup that uses that number leaves them to the buttons over it.
    void check();

  protected:
    void entered() override;
    void exited() override;
};

} // namespace native
