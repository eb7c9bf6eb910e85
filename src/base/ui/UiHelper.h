// Ready-made pieces for the windows of the Ui family.
#pragma once

#include "base/kit/picture.h"
#include "base/lib/Common.h"
#include "engine/menu.h"

namespace UiHelper {

enum class TextPlace { Left, Centre, Right }; // Right: the text ends in the button's middle

struct ButtonLook {
    Picture selected; // absent: the normal picture, a little smaller
    Picture disabled; // counts only beside a selected one
    std::string text;
    TextPlace place = TextPlace::Centre;
    float fontSize = FONT_SM_SIZE;
    Color3 color = ccWHITE;
    bool isSelected = false;
};
Ref<engine::MenuItem> Button(const Picture& normal, std::function<void()> onTap, const ButtonLook& look);
Ref<engine::MenuItem> CloseButton(const Picture& image, std::function<void()> onTap);  // shrinks while pressed
Ref<engine::MenuItem> offsetButton(const Picture& image, std::function<void()> onTap); // sinks while pressed

// A text to tap; the second one is underlined, with room around it for the finger.
Ref<engine::MenuItem> labelClickable(const std::string& text, const std::string& font, float fontSize,
                                     std::function<void()> onTap, Color3 color = ccWHITE);
Ref<engine::MenuItem> getLabelMenuForListView(const std::string& text, std::function<void()> onTap,
                                              Color3 color = {1, 239, 102}, float fontSize = FONT_DEF_SIZE);

// An icon with a text to its right, on a background if there is one.
Ref<Node> IconLabel(const Picture& background, const Picture& icon, const std::string& text, float fontSize, float gap,
                    Color3 color = ccWHITE);

Ref<engine::Sprite> createBackgroundSprite(const Picture& image = "common/tongyong_1004.png"); // over the whole window
// A layer over the window, with a close button when there is something to call.
Ref<engine::Layer> createUIBg(std::function<void()> onClose = nullptr,
                              const Picture& background = "common/tongyong_1004.png", const Picture& fullImage = {});
// A background with a title plate at its upper edge.
Ref<Node> createSmallUIBg(const Picture& background, const Picture& titleImage, const std::string& title);

} // namespace UiHelper
