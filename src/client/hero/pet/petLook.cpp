#include "client/hero/pet/petLook.h"

namespace petLook {

Ref<engine::Label> label(const std::string& text, Color3 color, float size) {
    auto made = engine::Label::create(text, FONT_NAME, size);
    made->setColor(color);
    return made;
}

Ref<LButton> button(const std::string& skin, const std::string& caption) {
    return LButton::create(
        skin + "_upSkin.png",
        {.down = skin + "_downSkin.png", .caption = caption, .greyDisabled = true, .fontSize = FONT_SMM_SIZE});
}

std::string face(int64_t icon) { return "petIco/" + std::to_string(icon) + ".png"; }

} // namespace petLook
