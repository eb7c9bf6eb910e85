#include "base/kit/restAfterTap.h"

#include "base/UiFrame/LButton.h"

void restAfterTap(engine::Node& button) {
    constexpr double DOUBLE_TAP = 0.3;
    button.setTouchEnabled(false);
    button.delay(DOUBLE_TAP, [&button] { button.setTouchEnabled(true); });
}

void restButtonsIn(engine::Node& contents) {
    if (dynamic_cast<LButton*>(&contents))
        restAfterTap(contents);
    for (const Ref<engine::Node>& child : contents.children())
        restButtonsIn(*child);
}
