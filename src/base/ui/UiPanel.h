// No screen uses this yet.
// Rectangles of the Ui family: plain, framed, and such that catch taps. Tables are in UiTable.h.
#pragma once

#include "base/kit/picture.h"
#include "base/ui/UiObject.h"
#include "engine/menu.h"

class UiBorderPanel;

class UiPanel : public UiObjectOf<engine::ColorLayer> {
  public:
    // Without a colour it is transparent; without a size as large as the window. Placed by its lower left corner.
    static Ref<UiPanel> create(Size size = winSize, std::optional<Color3> color = {}, uint8_t opacity = 255);
    static Ref<UiBorderPanel> panelWithBorder(Size size, Color3 color, float width, Color3 borderColor);
    static Ref<UiPanel> panelWithCover(Size size, std::function<void()> onTap); // takes every tap on it
    static Ref<Node> panelWithMask(Size size, const std::string& image = "");   // a picture that fills it

    void setColor(Color3 color) override { setColor(color, 255); }
    void setColor(Color3 color, uint8_t opacity);

    enum class Fit { OwnSize, Fill };
    void setBackImage(const Picture& image, Fit fit = Fit::OwnSize); // none takes it away
    Node* getBackImage() const { return back_.get(); }
    using engine::ColorLayer::setContentSize;
    void setContentSize(Size size) override; // the picture follows

    UiPanel();

  protected:
    bool holdsBack(const Node& child) const { return &child == back_.get(); }

  private:
    void placeBack();

    Ref<Node> back_;
    Fit fit_ = Fit::OwnSize;
};

// With a strip along each edge.
class UiBorderPanel : public UiPanel {
  public:
    void setBorderWidth(float width); // for the size that the panel has now
    void setBorderColor(Color3 color);

  private:
    friend class UiPanel;
    Ref<UiPanel> strips_[4];
};
