#include "client/guilds/guild/applyButton.h"

#include "base/globals.h"
#include "client/guilds/guild/guildApplications.h"

using namespace guildScene;

namespace {

bool isFull() { return getRequestedJoinCount() >= MAX_APPLICATIONS; }

void change(int64_t guildId) {
    if (isRequested(guildId)) {
        withdrawFrom(guildId);
        showMessage(text("MyClan_cancelSuc"));
    } else if (isFull()) {
        showMessage(text("MyClan_fullJoinRequest"));
    } else {
        applyTo(guildId);
    }
}

} // namespace

Ref<LButton> createApplyButton(int64_t guildId, WhenFull whenFull) {
    auto button =
        LButton::create("common/tongyong_1063.png", {.caption = text("Myclan_sendJoin"), .greyDisabled = true});
    auto show = [&button = *button, guildId, whenFull] {
        const bool canWithdraw = isRequested(guildId);
        button.setString(text(canWithdraw ? "MyClan_cancelJoin" : "Myclan_sendJoin"));
        button.setEnabled(canWithdraw || whenFull == WhenFull::Explains || !isFull());
    };
    show();
    applicationEvents().addEventListener(*button, Event_Applications, show);
    button->setTapHandler([&button = *button, guildId] {
        constexpr int RECENT = 2205; // the tag of the pause after a tap: a second one would take it back at once
        constexpr double PAUSE = 0.5;
        if (button.hasAction(RECENT))
            return;
        button.runAction(act::delay(PAUSE), RECENT);
        change(guildId);
    });
    return button;
}
