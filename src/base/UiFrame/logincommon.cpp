#include "base/UiFrame/logincommon.h"

#include "base/UiFrame/LProgressAnimation.h"

namespace logincommon {

namespace {
Weak<Node> wheel; // not the common one: that ends with the connection, before the login
}

void ShowProgress() {
    ClearProgress();
    wheel = openProgressWheel();
}

void ClearProgress() {
    if (wheel)
        wheel->removeFromParent();
}

bool isProgressShown() { return wheel && wheel->isRunning(); }
engine::Node* spinner() { return isProgressShown() ? wheel.get() : nullptr; }

} // namespace logincommon
