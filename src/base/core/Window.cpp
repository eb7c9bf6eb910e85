#include "base/core/Window.h"

void Window::init(std::function<void()> onClose, const std::string& background) {
    setAnchor(0, 0);
    engine::runningScene()->addChild(Ref<Node>(this), 65535);
    auto picture = engine::Sprite::create(background);
    picture->setAnchor(0, 0);
    setContentSize(picture->contentSize());
    addChild(picture);
    FSW(*this);

    butClose = Button::create("", "ui/common/btnClose");
    butClose->setPosition(width() - 6 - butClose->width(), height() - 6);
    butClose->setGirdPoint(3);
    butClose->addEventListener(std::move(onClose));
    addChild(butClose);
    CenterBG(*this);
    check();
}
