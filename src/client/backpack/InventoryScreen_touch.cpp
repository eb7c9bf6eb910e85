#include "client/backpack/InventoryScreen.h"
#include "client/backpack/packAlert.h"

#include <cmath>

namespace {

constexpr double TAP_SECONDS = 0.2;  // that a second tap has, and that a finger rests on what it lifts
constexpr float STILL = 5;           // how far a resting finger strays
constexpr double ANSWER_SECONDS = 5; // after them an item whose move nobody has answered shows again
constexpr int ANSWER = 7101, LIFT = 7102, UNANSWERED = 7103; // tags of what waits
constexpr int GHOST_Z = 9999;
constexpr float GHOST_SCALE = 1.2F; // of what the cell showed

bool isStill(const engine::Touch& touch) {
    Vec2 way = touch.point - touch.start;
    return std::abs(way.x) <= STILL && std::abs(way.y) <= STILL;
}

} // namespace

bool InventoryScreen::onTouch(const engine::Touch& touch) {
    packAlert::alertClose();
    finger_ = touch.point;
    if (touch.phase == engine::Touch::Began) {
        press(touch);
        return true;
    }
    if (!hasMoved_ && !lifted_ && !isStill(touch)) {
        hasMoved_ = true;
        forgetTaps();
    }
    if (touch.phase == engine::Touch::Moved)
        follow(touch.point);
    else if (touch.phase == engine::Touch::Ended)
        release(touch.point);
    else
        putDown();
    return true;
}

void InventoryScreen::press(const engine::Touch& touch) {
    Node* target = targetAt(touch.point);
    if (target != target_.get())
        forgetTaps(); // a tap here and a tap there are no double tap
    target_ = target;
    isDown_ = true;
    hasMoved_ = false;
    auto* cell = dynamic_cast<gameItem*>(target);
    if (!cell) {
        gameItem::removeBorder();
        taps_ = target ? taps_ + 1 : 0;
        return;
    }
    cell->addBorder();
    ++taps_;
    if (cell->getHasItem() && taps_ == 1)
        panel().runAction(act::sequence(act::delay(TAP_SECONDS), act::call([this] { lift(); })), LIFT);
}

void InventoryScreen::release(Vec2 point) {
    isDown_ = false;
    panel().stopAction(LIFT);
    if (lifted_) {
        Ref<gameItem> item(lifted_.get());
        putDown();
        if (dropped(*item, point)) {
            item->removeItem();
            panel().stopAction(UNANSWERED);
            panel().runAction(act::sequence(act::delay(ANSWER_SECONDS), act::call([this] { redraw(); })), UNANSWERED);
        }
    } else if (target_ && taps_ > 0) {
        if (!hasSecondTap(*target_))
            answerTaps();
        else if (!panel().hasAction(ANSWER))
            panel().runAction(act::sequence(act::delay(TAP_SECONDS), act::call([this] { answerTaps(); })), ANSWER);
    }
}

void InventoryScreen::answerTaps() {
    Ref<Node> target(target_.get());
    int taps = taps_;
    forgetTaps();
    if (!target)
        return;
    auto* cell = dynamic_cast<gameItem*>(target.get());
    taps > 1 && cell ? doubleTapped(*cell) : tapped(*target);
}

void InventoryScreen::forgetTaps() {
    taps_ = 0;
    panel().stopAction(LIFT);
    panel().stopAction(ANSWER);
}

// --- An item on its way

void InventoryScreen::lift() {
    auto* item = dynamic_cast<gameItem*>(target_.get());
    if (!item || !item->getHasItem())
        return;
    forgetTaps();
    setTurning(false);
    lifted_ = item;
    liftedId_ = item->getID();
    ghost_ = engine::Sprite::create(item->getItmeImage());
    ghost_->setGrey(item->getShowType() == 2);
    ghost_->setOpacity(128);
    ghost_->setScale(item->itemImage()->scale() * GHOST_SCALE);
    panel().addChild(ghost_, GHOST_Z);
    follow(finger_);
    item->removeItem();
}

void InventoryScreen::follow(Vec2 point) {
    if (ghost_)
        ghost_->setPosition(panel().fromScreen(point));
}

void InventoryScreen::putDown() {
    if (!ghost_)
        return;
    ghost_->removeFromParent();
    ghost_ = nullptr;
    if (lifted_)
        lifted_->resumeImage();
    lifted_ = nullptr;
    setTurning(true);
}

void InventoryScreen::redraw() {
    draw();
    if (!lifted_)
        return;
    if (lifted_->getHasItem() && lifted_->getID() == liftedId_)
        lifted_->removeItem(); // still under the finger
    else {
        lifted_ = nullptr; // it has gone another way
        putDown();
    }
}
