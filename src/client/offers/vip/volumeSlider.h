// A bar whose knob follows the finger, from silent to loud. Placed by its lower left corner.
#pragma once

#include "base/lib/Common.h"
#include "engine/progressFill.h"

class VolumeSlider : public Node {
  public:
    VolumeSlider();

    float value() const { return value_; } // 0 to 1
    void setValue(float value);            // tells nobody

    void onChange(std::function<void()> handler) { onChange_ = std::move(handler); }   // with each move
    void onRelease(std::function<void()> handler) { onRelease_ = std::move(handler); } // the finger has left

  protected:
    void cleaned() override { onChange_ = onRelease_ = nullptr; }

  private:
    bool onTouch(const engine::Touch& touch);

    float value_ = 0;
    Ref<engine::ProgressFill> fill_ = engine::ProgressFill::create("ui/common/progress_bar_2.png");
    Ref<Node> knob_;
    engine::Callback<void()> onChange_, onRelease_;
};
