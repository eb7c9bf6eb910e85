// The picture button of the Ui family. Placed by its lower left corner.
//
//     auto close = UiButton::create("ui/common/btnClose_upSkin.png");
//     close->setTapHandler([] { … });     or     close->setTapHandler([](UiButton& button) { … });
//
// A toggle changes its look in its tap handler, with selected() or unselected().
#pragma once

#include "base/kit/handlerFor.h"
#include "base/kit/picture.h"
#include "base/lib/Common.h"
#include "engine/menu.h"

class UiButton : public engine::MenuItem {
  public:
    // Without a pressed picture the button shrinks a little while it is pressed, and a disabled picture lies over it.
    static Ref<UiButton> create(const Picture& normal, const Picture& pressed = {}, const Picture& disabled = {},
                                const std::string& caption = "", const std::string& font = FONT_NAME,
                                float fontSize = FONT_SM_SIZE);
    // With a second line under the caption, on buttons with one picture; on the others a long caption wraps.
    static Ref<UiButton> create3(const Picture& normal, const Picture& pressed, const Picture& disabled,
                                 const std::string& caption, const std::string& secondLine,
                                 const std::string& font = FONT_NAME, float fontSize = FONT_SM_SIZE);
    // An icon in a frame.
    static Ref<UiButton> create2(const Picture& frame, const Picture& pressedFrame, const Picture& icon);

    template <typename Handler>
    void setTapHandler(Handler handler) {
        onTap(handlerFor(*this, std::move(handler)));
    }

    void setString(const std::string& text); // the disabled picture keeps the first one
    std::string getString() const;
    void setColorNormal(Color3 color);
    void setColorSelected(Color3 color); // without one, the normal colour
    void selected();
    void unselected();
    bool isSelected() const { return isSelected_; }

    void expandClickSize(float by); // to the right and upwards; the size stays

  private:
    static Ref<UiButton> build(const Picture& normal, const Picture& pressed, const Picture& disabled,
                               const std::string& caption, const std::string& secondLine,
                               const engine::TextStyle& style);
    void write(Node& face, const std::string& caption, const std::string& secondLine, const engine::TextStyle& style);
    void colorCaptions(std::optional<Color3> color);

    std::vector<Ref<engine::Label>> captions_; // the same text on each face
    std::vector<Ref<engine::Label>> secondLines_;
    std::optional<Color3> colorNormal_, colorSelected_;
    bool isSelected_ = false;
};
