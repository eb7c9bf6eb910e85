// A rectangle that tells clicks, double clicks, long presses, drags and drops apart. It hears of them while the dialog
// it lies in is a touch layer dialog: setTouchLayer(dialog).
//
//     auto cell = LTouchLayer::create("ui/common/danyunge.png");
//     cell->onClick = [] { … };
//     cell->setDragEnabled(true);
//     grid->setPutEnabled(true);
//     grid->onPut = [](LTouchLayer& dragged) { … };
//
// All that lie under the finger take part, the oldest first. Where a dragged one ends, its hooks decide. Without a hook
// of their own, a double click and a long press are clicks.
#pragma once

#include "base/kit/picture.h"
#include "base/lib/Common.h"

// Makes a layer take every touch that no control before it has taken, and share it out to the touch layers in it.
// Nothing beneath it reacts.
void setTouchLayer(Node& layer);

class LTouchLayer : public Node {
  public:
    static Ref<LTouchLayer> create(const Picture& image = {}); // as large as the picture

    engine::Callback<void()> onClick; // 0.25 seconds after the release, when no second click came
    engine::Callback<void()> onDbClick;
    engine::Callback<void()> onLongPress; // the release then reports nothing
    engine::Callback<void()> onDragBegan;
    engine::Callback<void()> onDragEnd; // dropped on nothing that takes it, or the touch was taken away
    engine::Callback<void(LTouchLayer& dragged)> onPut;
    engine::Callback<void(Vec2 point)> onRelease; // each release anywhere in the dialog

    void setDragEnabled(bool enabled) { canDrag_ = enabled; } // follows the finger
    void setPutEnabled(bool enabled) { canOnPut_ = enabled; } // takes others that are dropped on it
    double longPressDelay = 1;

    engine::Sprite* bgSprite() const { return bgSprite_.get(); }
    Vec2 touchEndPoint() const { return endedAt_; } // of the last touch, on the screen; pop-ups are placed there
    bool isTouchInRect(Vec2 point) const;

    void removeTouch(); // stays on the screen, hears of nothing any more
    void free() { removeFromParent(); }

    LTouchLayer();

  protected:
    ~LTouchLayer() override;
    // The steps of a gesture. A class that replaces one calls it, or the gesture ends there.
    virtual void touchBegan(Vec2 point);
    virtual void touchMove(const engine::Touch& touch);
    virtual void touchEnd(const engine::Touch& touch);
    void cleaned() override;

  private:
    friend struct TouchLayerRound;

    void stopLongPress();
    void lower(); // from above its neighbours, where a touch has raised it
    void drop(Vec2 point);
    void letGo(); // of a touch that was taken away

    bool canDrag_ = false, canOnPut_ = false;
    bool onTouch_ = false;       // a touch that began on it goes on
    bool moved_ = false;         // it has become a drag
    bool waits_ = false;         // for a second click
    std::optional<int> lowered_; // its z, while it is raised
    Vec2 endedAt_;
    std::optional<Vec2> touchPoint_; // where the drag has come to, in the parent's units; none after a long press
    Ref<engine::Sprite> bgSprite_;
};
