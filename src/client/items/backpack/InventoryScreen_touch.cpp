// Taps on items, and items that are dragged.
#include "client/items/backpack/InventoryScreen.h"
#include "client/items/model/packAlert.h"
#include "engine/clock.h"

namespace {

constexpr double TAP_SECONDS = 0.2;  // that a second tap has, and that a finger rests on what it lifts
constexpr double ANSWER_SECONDS = 5; // after them an item whose move nobody has answered shows again
constexpr int ANSWER = 7101, LIFT = 7102, UNANSWERED = 7103; // tags of what waits
constexpr int GHOST_Z = 9999;
constexpr float GHOST_SCALE = 1.2F; // of what the cell showed

int64_t itemIn(const Node* target) {
    auto* cell = dynamic_cast<const gameItem*>(target);
    return cell && cell->getHasItem() ? cell->getID() : 0;
}

} // namespace

bool InventoryScreen::onTouch(const engine::Touch& touch) {
    packAlert::alertClose();
    finger_ = touch.point;
    if (touch.phase == engine::Touch::Began) {
        press(touch);
        return true;
    }
    if (!hasMoved_ && !lifted_ && !touch.isStill()) {
        hasMoved_ = true;
        forgetTaps();
    }
    if (touch.phase == engine::Touch::Moved)
        follow(touch.point);
    else if (touch.phase == engine::Touch::Ended)
        release(touch.point);
    else {
        forgetTaps();
        putDown();
    }
    return true;
}

void InventoryScreen::press(const engine::Touch& touch) {
    Node* target = targetAt(touch.point);
    if (target != target_.get())
        forgetTaps(); // a tap here and a tap there are no double tap
    target_ = target;
    item_ = itemIn(target);
    hasMoved_ = false;
    auto* cell = dynamic_cast<gameItem*>(target);
    if (!cell) {
        gameItem::removeBorder();
        taps_ = target ? taps_ + 1 : 0;
        return;
    }
    cell->addBorder();
    if (taps_ == 0 || engine::clock::frameTime() - firstTap_ <= TAP_SECONDS) // a long frame has yet to answer the first
        ++taps_;
    if (item_ != 0 && taps_ == 1)
        panel().runAction(act::sequence(act::delay(TAP_SECONDS), act::call([this] { lift(); })), LIFT);
}

void InventoryScreen::release(Vec2 point) {
    panel().stopAction(LIFT);
    if (lifted_) {
        Ref<gameItem> item(lifted_.get());
        putDown();
        if (dropped(*item, point))
            awaitMove(*item);
    } else if (target_ && taps_ > 0) {
        if (!hasSecondTap(*target_))
            answerTaps();
        else if (!panel().hasAction(ANSWER)) {
            firstTap_ = engine::clock::frameTime();
            panel().runAction(act::sequence(act::delay(TAP_SECONDS), act::call([this] { answerTaps(); })), ANSWER);
        }
    }
}

void InventoryScreen::awaitMove(gameItem& item) {
    item.removeItem();
    panel().stopAction(UNANSWERED);
    panel().runAction(act::sequence(act::delay(ANSWER_SECONDS), act::call([this] { redraw(); })), UNANSWERED);
}

void InventoryScreen::answerTaps() {
    Ref<Node> target(target_.get());
    int taps = taps_;
    forgetTaps();
    if (!target || itemIn(target.get()) != item_) // the server has just put something else there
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
    if (!item || itemIn(item) != item_)
        return;
    forgetTaps();
    setTurning(false);
    lifted_ = item;
    target_ = nullptr;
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
    if (target_ && itemIn(target_.get()) != item_) { // taps there are still meant for what has gone
        target_ = nullptr;
        engine::touches::screenChanged();
    }
    if (!lifted_)
        return;
    if (itemIn(lifted_.get()) == item_)
        lifted_->removeItem(); // still under the finger
    else {
        lifted_ = nullptr; // it has gone another way
        putDown();
    }
}
