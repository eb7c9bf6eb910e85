#include "client/pet/petLook.h"

#include "base/kit/tip.h"

namespace petLook {

Ref<engine::Label> label(const std::string& text, Color3 color, float size) {
    auto made = engine::Label::create(text, FONT_NAME, size);
    made->setColor(color);
    return made;
}

Ref<LButton> button(const std::string& skin, const std::string& caption) {
    return LButton::create(skin + "_upSkin.png",
                           {.down = skin + "_downSkin.png", .caption = caption, .fontSize = FONT_SMM_SIZE});
}

std::string face(int64_t icon) { return "petIco/" + std::to_string(icon) + ".png"; }

void openTip(const std::string& heading, const std::string& said, Node& tapped, const Ref<LButton>& button) {
    constexpr float LEAST = 200, MOST = 260, GAP = 8;
    auto content = Node::create();
    auto description =
        engine::Label::create(said, {.font = FONT_NAME, .size = FONT_SMM_SIZE}, {MOST, 0}, engine::Align::Left);
    description->setColor(ORANGE_RED);
    auto title = label(heading, GOLD, FONT_SM_SIZE);
    float width = std::max({LEAST, title->width(), description->width()});
    content->put(description, {0, 0}, {.anchor = {{0, 0}}});
    float height = description->height();
    if (!heading.empty()) {
        content->put(title, {0, height + GAP}, {.anchor = {{0, 0}}});
        height += GAP + title->height();
    }
    content->setContentSize(width, height);
    ::openTip(content, {.point = tapped.toScreen().apply({0, tapped.height()}), .button = button});
}

} // namespace petLook
