// No screen uses this yet.
// The button factory of the older widgets.
#pragma once

#include "engine/menu.h"

#include <functional>
#include <string>

namespace native::UIHelper {

struct ButtonText {
    std::string text;
    engine::Align align = engine::Align::Center;
    float size = 24;
    engine::Color3 color;
};

// A menu to place, of the picture's size, and the one item in it.
struct ButtonParts {
    engine::Ref<engine::Menu> menu;
    engine::MenuItem* item = nullptr;
};

ButtonParts Button(const std::string& normal, const std::string& selected,
                   std::function<void(engine::MenuItem& item)> handler, const ButtonText& text = {});

} // namespace native::UIHelper
