#include "client/journeys/groupsCopy/MyTeamButton.h"

#include "base/common/playerInfo.h"
#include "base/lib/libAnimation.h"
#include "base/ui/UiButton.h"
#include "client/journeys/groupsCopy/GroupsCopyData.h"

MyTeamButton::MyTeamButton(std::function<void()> onTap)
    : light_(libAnimation::createEffect2("effect", 10003, "s1")) {
    constexpr Size SIZE{150, 140};
    constexpr float PORTRAIT_Y = 84;
    setContentSize(SIZE);
    setAnchor(0.5F, 0.5F);
    put(engine::Sprite::create("ui/groupsCopy/" + std::to_string(playerInfo::getPlayerTempID()) + ".png"),
        {SIZE.width / 2, PORTRAIT_Y});
    light_->setScale(1.1F);
    put(light_, {SIZE.width / 2, PORTRAIT_Y}, {.anchor = {{0.5F, 0.5F}}});
    auto button = UiButton::create("ui/groupsCopy/66.png");
    button->setTouchPriority(-119);
    button->setTouchArea({0, 0, SIZE.width, SIZE.height}); // the portrait too
    button->setTapHandler(std::move(onTap));
    put(button, {0, 0});
    update();
}

void MyTeamButton::update() {
    setVisible(GroupsCopyData::isMinimised());
    light_->setVisible(GroupsCopyData::isCalled());
}
