// A box to tick with a text to its right. It starts empty, and only the box takes taps.
#pragma once

#include "base/kit/picture.h"
#include "base/lib/Common.h"
#include "engine/menu.h"

// The ticked state is kept by MenuItem, not here. Boxes must come from create() or create2(),
// since the text and colour methods use label_ unchecked.
class UiCheckBox : public engine::MenuItem {
  public:
    // A caller can replace one picture and keep the defaults of the others. Without a disabled
    // picture no disabled face is set.
    struct Images {
        Picture normal = "common/tongyong_1046.png";
        Picture checked = "common/tongyong_1047.png";
        Picture disabled;
    };
    static Ref<UiCheckBox> create(const std::string& text, const std::string& font = FONT_NAME,
                                  float fontSize = FONT_SM_SIZE, Color3 color = ccWHITE);
    static Ref<UiCheckBox> create2(const std::string& text, const std::string& font, float fontSize,
                                   const Images& images);

    bool getState() const { return isSelected(); }
    void selected() { select(); } // neither tells the handler
    void unselected() { unselect(); }
    // There is one handler, and a later one replaces it.
    void registerStateChangeHandler(std::function<void(bool checked)> handler) { changed_ = std::move(handler); }

    void setString(const std::string& text) { label_->setText(text); }
    const std::string& getString() const { return label_->text(); }
    // Colours the text only; the box pictures keep theirs.
    void setColor(Color3 color) override { label_->setColor(color); }

    void tap() override;

  protected:
    void cleaned() override;

  private:
    Ref<engine::Label> label_;
    engine::Callback<void(bool)> changed_;
};
