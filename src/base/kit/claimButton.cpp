#include "base/kit/claimButton.h"

Ref<ClaimButton> ClaimButton::create(const Look& look, State state, std::function<void()> onClaim) {
    auto button = engine::make<ClaimButton>();
    button->build(look.skin + "_upSkin.png",
                  {.down = look.skin + "_downSkin.png", .disabled = look.skin + "_disabledSkin.png"});
    button->look_ = look;
    button->setState(state);
    button->setTapHandler([self = button.get(), onClaim = std::move(onClaim)] {
        self->setEnabled(false);
        onClaim();
    });
    return button;
}

void ClaimButton::setState(State state) {
    state_ = state;
    setString(state == State::Locked ? look_.locked : state == State::Ready ? look_.ready : look_.claimed);
    setEnabled(state == State::Ready);
}
