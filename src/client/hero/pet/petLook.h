// What the parts of the pet window have in common: colours, labels and buttons.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/lib/Common.h"

namespace petLook {

constexpr Color3 GOLD{255, 192, 0}, GREEN{53, 248, 0}, DARK_GREEN{0, 176, 80}, BLUE{2, 134, 235}, ORANGE{226, 125, 6};

Ref<engine::Label> label(const std::string& text, Color3 color, float size = FONT_SMM_SIZE);
Ref<LButton> button(const std::string& skin, const std::string& caption); // "ui/common/smallBtn"
std::string face(int64_t icon);

} // namespace petLook
