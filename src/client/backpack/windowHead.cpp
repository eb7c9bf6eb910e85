#include "client/backpack/windowHead.h"

#include "base/lib/ControlHelper.h"
#include "client/mainui/PlayerInfoView.h"

namespace {
constexpr float RIGHT = 10, MIDDLE = 622, TOUCHES = 100;
constexpr Vec2 TITLE{25, 590}, PURSE{350, 602};
} // namespace

Ref<UiButton> addCloseButton(Node& panel, std::function<void()> close) {
    auto button = ControlHelper::createCloseButton();
    button->setTapHandler(std::move(close));
    button->setTouchArea({(button->width() - TOUCHES) / 2, (button->height() - TOUCHES) / 2, TOUCHES, TOUCHES});
    panel.put(button, {panel.width() - button->width() - RIGHT, MIDDLE - button->height() / 2});
    return button;
}

void addTitleAndPurse(Node& panel, const std::string& titlePicture) {
    auto title = engine::Sprite::create("ui/common/title.png");
    title->put(engine::Sprite::create(titlePicture), {title->width() / 2, title->height() / 2});
    panel.put(title, TITLE, {.anchor = {{0, 0}}});
    panel.put(PlayerInfoView::createPurse(), PURSE);
}
