// A box to tick with its caption; a tap on either changes it. A new one is ticked. Box and caption lie side by side,
// centred on the widget's position.
#pragma once

#include "base/kit/handlerFor.h"
#include "base/lib/Common.h"
#include "engine/menu.h"

class LCheckBox : public engine::Menu {
  public:
    static Ref<LCheckBox> create(const std::string& caption = "",
                                 const std::string& upImage = "ui/common/checkbox_upSkin.png",
                                 const std::string& selectedImage = "ui/common/checkbox_selectedSkin.png",
                                 float fontSize = FSX(15));

    bool isSelected() const { return toggle_->index() == 1; }
    void setSelected(bool selected) { toggle_->setIndex(selected ? 1 : 0); } // tells nobody

    void setString(const std::string& text);
    const std::string& getString() const { return caption_->text(); }
    void setColor(Color3 color) override { caption_->setColor(color); }
    void setFontSize(float size);

    // Hears of each tap, once the state has changed.
    template <typename Handler>
    void setTapHandler(Handler handler) {
        tapHandler_ = handlerFor(*this, std::move(handler));
    }

  protected:
    void cleaned() override { tapHandler_ = nullptr; }

  private:
    void arrange();

    Ref<engine::ToggleItem> toggle_;
    Ref<engine::Label> caption_;
    Ref<engine::MenuItem> captionItem_;
    engine::Callback<void()> tapHandler_;
};
