// The button of most screens: an up, a pressed and a disabled face, each with the same caption, which shrinks to fit.
// Placed by its lower left corner.
//
//     auto ok = LButton::create("ui/common/tongyong_upSkin.png", {.caption = text("IDS_CONFIRM")});
//     ok->setTapHandler([] { … });     or     ok->setTapHandler([](LButton& button) { … });
//
// Touch priority, size, visibility and the rest are the node's own.
#pragma once

#include "base/common/GameString.h"
#include "base/kit/handlerFor.h"
#include "base/kit/picture.h"
#include "base/lib/Common.h"
#include "engine/menu.h"

struct LButtonLook {
    Picture down;     // absent: the up face, a little smaller
    Picture disabled; // absent: the up face
    std::string caption;
    bool greyDisabled = false;
    bool greyFaces = false; // up and pressed
    bool flipX = false;     // mirrors the pictures, not the captions
    float fontSize = textNumber("FONT_SM_SIZE", FONT_SM_SIZE);
    std::optional<Color3> selectColor;  // of the up face's caption
    std::optional<Color3> defaultColor; // of the other captions
};

class LButton : public engine::MenuItem {
  public:
    static Ref<LButton> create(const Picture& up, const LButtonLook& look = {});
    static Ref<LButton> create(const Picture& up, const Picture& down, const Picture& disabled = {},
                               const std::string& caption = "");

    void setString(const std::string& text);
    const std::string& getString() const { return captions_[0]->text(); }
    void setColor(Color3 color) override; // of all captions
    void setFontSize(float size);
    engine::Label* normalLable() const { return captions_[0].get(); }
    engine::Label* selectedLable() const { return captions_[1].get(); }
    engine::Label* disabledLable() const { return captions_[2].get(); } // none without that face

    template <typename Handler>
    void setTapHandler(Handler handler) {
        onTap(handlerFor(*this, std::move(handler)));
    }

    void selected() { select(); } // shows the pressed face without a tap
    void unselected() { unselect(); }

  protected:
    void build(const Picture& up, const LButtonLook& look);

  private:
    Ref<engine::Label> captions_[3];
};
