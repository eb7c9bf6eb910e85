// The button of a reward: not yet, now, taken. It goes dead with the tap, so that a reward is asked for once; the reply
// says how it goes on.
#pragma once

#include "base/UiFrame/LButton.h"

class ClaimButton : public LButton {
  public:
    enum class State { Locked, Ready, Claimed };
    struct Look {
        std::string skin = "ui/common/invite"; // "…_upSkin.png", "…_downSkin.png", "…_disabledSkin.png"
        std::string locked, ready, claimed;    // its captions
    };
    static Ref<ClaimButton> create(const Look& look, State state, std::function<void()> onClaim);

    void setState(State state);
    State state() const { return state_; }

  private:
    Look look_;
    State state_ = State::Locked;
};
