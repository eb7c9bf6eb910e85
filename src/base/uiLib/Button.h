// No screen uses this yet.
// A skinned button of the View family: "ui/common/btnClose" takes the pictures "…_upSkin.png", "…_downSkin.png" and
// "…_disabledSkin.png" that exist. Placed by its upper left corner.
#pragma once

#include "base/uiLib/Label.h"
#include "engine/menu.h"

class Button : public ViewOf<Button, engine::MenuItem> {
  public:
    static Ref<Button> create(const std::string& label, const std::string& skin);

    Ref<Button> addEventListener(std::function<void()> handler); // one at a time
    Ref<Button> removeEventListener();
    Ref<Button> setLabel(const std::string& text);
    const std::string& getLabel() const { return label_->getLabel(); }
    Ref<Button> setSize(float width, float height);
    Ref<Button> OneLine();                                      // and half its height up
    void setEnabled(bool enabled) { setTouchEnabled(enabled); } // keeps its look
    void setColor(Color3 color) override { label_->setColor(color); }
    void setFontSize(float size);

  private:
    Ref<Label> label_;
};
