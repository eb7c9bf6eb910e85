// The texts of the Ui family: a label with a font record (ccf()), and the same as a link that can be tapped.
#pragma once

#include "base/ui/UiObject.h"
#include "engine/menu.h"

class UiLinkLabel;

class UiLabel : public UiObjectOf<engine::Label> {
  public:
    // Without a box it is as large as its text. An outline shows once the font has been changed.
    static Ref<UiLabel> create(const std::string& text = "", const FontRecord& font = ccf(), Size box = {},
                               engine::Align align = engine::Align::Center);
    static Ref<UiLinkLabel> labelWithLink(const std::string& text = "", const FontRecord& font = ccf(),
                                          std::function<void()> onTap = nullptr);

    void setString(const std::string& text) { setText(text); }
    const std::string& getString() const { return text(); }
    const FontRecord& getFont() const { return font_; }
    void setFont(const FontRecord& font);
    void setFontName(const std::string& name);
    void setFontSize(float size);
    void setTextAlign(engine::Align align) { setAlign(align); }
    void setTextSize(Size box) { setBox(box); }
    void setColor(Color3 color) override;
    void setStrokeColor(Color3 color) { setOutline(color); } // until the font changes

    // Shows it, with another text if there is one, and fades it out over so many seconds.
    void show(const std::string& text = "", double seconds = 0);

  protected:
    void build(const std::string& text, const FontRecord& font);

  private:
    FontRecord font_;
};

// Taps count on the whole size of its text.
class UiLinkLabel : public UiLabel {
  public:
    void onTap(std::function<void()> handler) { area_->onTap(std::move(handler)); }
    engine::MenuItem& menuItem() const { return *area_; } // its touch priority, its tag
    void setEnabled(bool enabled) { area_->setEnabled(enabled); }
    bool isEnabled() const { return area_->isEnabled(); }
    void setContentSize(Size size) override;

    UiLinkLabel();

  private:
    friend class UiLabel;
    Ref<engine::MenuItem> area_;
};
