#include "base/UiFrame/LToggleButtonbar.h"

Ref<LToggleButtonbar> LToggleButtonbar::create(const std::string& offImage, const std::string& onImage,
                                               std::function<void(bool)> switched) {
    auto button = engine::make<LToggleButtonbar>();
    button->setNormal(engine::Sprite::create(offImage));
    button->setSelected(engine::Sprite::create(onImage));
    button->setTouchPriority(-127);
    button->setAnchor(0, 0);
    button->setScale(FS());
    button->setPosition(FS(FSX(105)), FS(FSY(246)));
    button->onTap([self = button.get(), switched = std::move(switched)] {
        bool on = !self->isSelected();
        on ? self->select() : self->unselect();
        if (switched)
            switched(on);
    });
    return button;
}
