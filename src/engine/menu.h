// Things to tap. A button acts on release inside its touch area, which may be larger than its picture.
#pragma once

#include "engine/label.h"
#include "engine/node.h"
#include "engine/sprite.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {

constexpr int MENU_PRIORITY = -128;

// Shows one of three faces; a missing one is stood in for by the normal face. Placed by its centre.
class MenuItem : public Node {
  public:
    static Ref<MenuItem> create(const Ref<Node>& normal, const Ref<Node>& selected = nullptr,
                                const Ref<Node>& disabled = nullptr);
    static Ref<MenuItem> ofPictures(const std::string& normal, const std::string& selected = "",
                                    const std::string& disabled = "");
    static Ref<MenuItem> ofLabel(const Ref<Label>& label); // grows a little while it is pressed
    static Ref<MenuItem> area(Size size);                  // invisible

    void setNormal(const Ref<Node>& face); // the item takes its size
    void setSelected(const Ref<Node>& face);
    void setDisabled(const Ref<Node>& face);
    Node* normal() const { return faces_[0].get(); }
    Node* selected() const { return faces_[1].get(); }
    Node* disabled() const { return faces_[2].get(); }

    void onTap(std::function<void()> handler);
    virtual void tap(); // as if a finger had: nothing while it is disabled

    bool isEnabled() const { return enabled_; }
    void setEnabled(bool enabled);
    void select() { press(true, held_); } // shows the pressed face until unselect(), with or without a finger
    void unselect() { press(false, held_); }
    bool isSelected() const { return chosen_ || held_; }
    void setTouchArea(Rect area) { touchArea_ = area; }    // in its own units; otherwise its size
    void setTouchGrowth(Size growth) { growth_ = growth; } // added to the touch area on every side
    bool touchAreaHolds(Vec2 screenPoint) const;

    int touchPriority() const override; // its menu's

    MenuItem();

  protected:
    void exited() override;
    void cleaned() override;
    void showFace();

  private:
    void setFace(int index, const Ref<Node>& face);
    bool onTouch(const Touch& touch);
    void press(bool chosen, bool held);

    Ref<Node> faces_[3];
    bool enabled_ = true;
    bool chosen_ = false;
    bool held_ = false; // by a finger
    bool grows_ = false;
    std::optional<Rect> touchArea_;
    Size growth_;
    Callback<void()> handler_;
};

// Steps through its faces with each tap, before the handler hears of it. Counts from 0.
class ToggleItem : public MenuItem {
  public:
    static Ref<ToggleItem> create(std::vector<Ref<Node>> states);
    int index() const { return index_; }
    void setIndex(int index);
    void tap() override;

  private:
    std::vector<Ref<Node>> states_;
    int index_ = 0;
};

// Holds items and gives them its priority. As large as the screen and placed by its lower left corner.
class Menu : public Node {
  public:
    static Ref<Menu> create(const std::vector<Ref<MenuItem>>& items = {});
    void setEnabled(bool enabled); // none of its items takes a touch while it is off
    bool isEnabled() const { return enabled_; }
    void alignHorizontally(float space); // side by side, centred on the menu's position

    Menu();

  private:
    bool enabled_ = true;
};

} // namespace engine
