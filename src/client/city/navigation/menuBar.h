// The pieces of the feature menu that its source files share; others use MenuBottom.h.
#pragma once

#include "base/UiFrame/LButton.h"
#include "client/city/navigation/menuEntries.h"
#include "engine/sectionAnimation.h"

constexpr int MENU_TOUCH = -120;

// The row at the bottom and the column at its side, out of view at first.
class MenuBar : public engine::Layer {
  public:
    MenuBar();
    static MenuBar* current(); // of the running scene

    void slide();          // in or out; nothing while it still slides
    void makeRoom() const; // what lies where it comes into view goes meanwhile
    bool isShown() const { return shown_; }
    bool isSliding() const { return sliding_; }
    bool holdsStrip(Vec2 screenPoint) const;
    void blinkForMeditation();

  protected:
    void entered() override;

  private:
    void addHideButton();
    void fillRow();
    void fillColumn();
    Ref<LButton> addEntry(Node& group, const MenuEntry& entry);
    void handBlinkOver();

    Ref<Node> strip_, row_, column_;
    Ref<engine::Sprite> hide_;
    Ref<engine::SectionAnimation> blink_;
    float columnHeight_ = 0;
    bool shown_ = false;
    bool sliding_ = false;
};

namespace menuItems {
void keep(int64_t id, const Ref<LButton>& button);
std::vector<const MenuEntry*> shown(MenuEntry::Group group);
} // namespace menuItems
