#include "base/kit/modalWindow.h"

#include "base/core/Stage.h"
#include "base/lib/ControlHelper.h"

namespace {
constexpr float TITLE_FROM_TOP = 40, CLOSE_INSIDE = 4;
}

Ref<ModalWindow> ModalWindow::open(const WindowLook& look, int z) {
    auto window = engine::make<ModalWindow>();
    if (look.size == Size{}) {
        window->panel_ = engine::Sprite::create(look.frame);
        window->panel_->setCascadesOpacity(true);
    } else {
        window->panel_ = engine::NineSlice::create(look.frame, look.centre, look.size);
    }
    Node& panel = *window->panel_;
    float fits = std::min(winSize.width / panel.width(), winSize.height / panel.height());
    panel.setScale(look.scale.value_or(std::min(FSS(), fits)));
    panel.setPosition(winSize.width / 2, winSize.height / 2);
    window->addChild(window->panel_);

    window->title_ = engine::Label::create(look.title, FONT_NAME, FONT_SM_SIZE);
    window->title_->setColor(look.titleColor);
    window->title_->setPosition(panel.width() / 2, panel.height() - TITLE_FROM_TOP);
    panel.addChild(window->title_, 1);

    if (!look.closeImage.empty()) {
        window->close_ = ControlHelper::createCloseButton(look.closeImage);
        window->close_->setPosition(panel.width() - window->close_->width() - CLOSE_INSIDE,
                                    panel.height() - window->close_->height() - CLOSE_INSIDE);
        window->close_->setTapHandler([self = window.get()] { self->close(); });
        panel.addChild(window->close_, 2);
    }
    if (look.isCounted) {
        window->onEnter(Stage::windowAdd);
        window->onExit(Stage::windowRemoved);
    }
    engine::runningScene()->addChild(window, z);
    window->check();
    return window;
}
