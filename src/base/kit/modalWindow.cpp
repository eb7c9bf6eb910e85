#include "base/kit/modalWindow.h"

#include "base/core/Stage.h"
#include "base/kit/dimBeneath.h"
#include "base/lib/ControlHelper.h"

namespace {
constexpr float TITLE_FROM_TOP = 40, CLOSE_INSIDE = 4;
}

Ref<ModalWindow> ModalWindow::open(const WindowLook& look, int z) {
    auto window = engine::make<ModalWindow>(look);
    window->show(z);
    return window;
}

ModalWindow::ModalWindow(const WindowLook& look) {
    if (look.size == Size{}) {
        panel_ = engine::Sprite::create(look.frame);
        panel_->setCascadesOpacity(true);
    } else {
        panel_ = engine::NineSlice::create(look.frame, look.centre, look.size);
    }
    Size size = panel_->contentSize();
    float fits = std::min(winSize.width / size.width, winSize.height / size.height);
    panel_->setScale(look.scale.value_or(std::min(FSS(), fits)));
    put(panel_, {winSize.width / 2, winSize.height / 2});
    constexpr float FULL = 0.6F; // from this part of the screen's height on
    if (size.height * panel_->scaleY() >= winSize.height * FULL)
        dimBeneath(*this);

    title_ = engine::Label::create(look.title, FONT_NAME, FONT_SM_SIZE);
    title_->setColor(look.titleColor);
    panel_->put(title_, {size.width / 2, size.height - TITLE_FROM_TOP}, {.z = 1});

    if (!look.closeImage.empty()) {
        close_ = ControlHelper::createCloseButton(look.closeImage);
        close_->setTapHandler([this] { close(); });
        panel_->put(close_,
                    {size.width - close_->width() - CLOSE_INSIDE, size.height - close_->height() - CLOSE_INSIDE},
                    {.z = 2});
    }
    onEnter(Stage::windowAdd);
    onExit(Stage::windowRemoved);
}

void ModalWindow::show(int z) { showIn(*engine::runningScene(), z); }

void ModalWindow::showIn(engine::Scene& scene, int z) {
    scene.addChild(Ref<Node>(this), z);
    check();
}
