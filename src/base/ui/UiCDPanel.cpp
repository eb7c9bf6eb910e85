/*
 * Builds the cooldown label with its optional button, and turns seconds into text.
 */
#include "base/ui/UiCDPanel.h"

#include "base/common/GameString.h"

Ref<UiCDPanel> UiCDPanel::create(bool withSpeedUp, std::function<void(int)> onSpeedUp) {
    auto panel = engine::make<UiCDPanel>();
    panel->label_ = HyperLable::create();
    panel->addChild(panel->label_);
    if (!withSpeedUp)
        return panel;
    panel->speedUp_ =
        UiButton::create("ui/common/butCD_upSkin.png", "ui/common/butCD_downSkin.png", "ui/common/butCD_downSkin.png");
    panel->speedUp_->setPosition(70, -10);
    // The panel owns the button and the button its handler, so a Ref captured here would form a
    // cycle. The tag is read at the tap and may be set after create().
    panel->speedUp_->setTapHandler([self = panel.get(), onSpeedUp = std::move(onSpeedUp)] {
        if (onSpeedUp)
            onSpeedUp(self->tag());
    });
    panel->addChild(panel->speedUp_);
    return panel;
}

std::string UiCDPanel::changeCDToStr(double seconds) {
    // Negative time counts as 0 and fractions are cut. 3909 gives 1 hour, 5 minutes and 9 seconds:
    // "1:05:09".
    auto left = static_cast<int64_t>(std::max(0.0, seconds));
    int64_t days = left / 86400, hours = left % 86400 / 3600, minutes = left % 3600 / 60;
    if (days > 0)
        return format(text("CDPanel_Label"), days, hours, minutes, left % 60);
    if (hours > 0)
        return format("%d:%02d:%02d", hours, minutes, left % 60);
    return format("%02d:%02d", minutes, left % 60);
}
