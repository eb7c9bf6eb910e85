#include "client/luck/treasureHouse/DragTool.h"

namespace {

constexpr int LIFT = 7201; // the tag of what waits
constexpr double HOLD_SECONDS = 0.2;
constexpr float GROWTH = 1.2F;
constexpr int MOVING_Z = 9999;

} // namespace

DragTool::DragTool(SlotGrid& grid, ClickHandler click, MoveEndHandler moveEnd)
    : grid_(grid)
    , click_(std::move(click))
    , moveEnd_(std::move(moveEnd)) {
    setContentSize(grid.contentSize());
    setTouchHandler([this](const engine::Touch& touch) { return onTouch(touch); });
}

bool DragTool::onTouch(const engine::Touch& touch) {
    if (touch.phase == engine::Touch::Began) {
        if (moving_) // by another finger
            return false;
        selected_ = grid_.itemAt(touch.point);
        hasMoved_ = false;
        finger_ = touch.point;
        if (selected_)
            runAction(act::sequence(act::delay(HOLD_SECONDS), act::call([this] { lift(); })), LIFT);
        return selected_ != nullptr;
    }
    hasMoved_ = hasMoved_ || !touch.isStill();
    finger_ = touch.point;
    if (hasMoved_)
        stopAction(LIFT);
    if (moving_)
        moving_->setPosition(fromScreen(finger_));
    if (touch.phase == engine::Touch::Ended)
        release(touch.point);
    else if (touch.phase == engine::Touch::Cancelled) {
        stopAction(LIFT);
        putDown();
    }
    return true;
}

void DragTool::lift() {
    if (!selected_ || !selected_->getHasItem())
        return;
    grid_.setTurning(false);
    moving_ = engine::Sprite::create(selected_->getItmeImage());
    moving_->setOpacity(128);
    moving_->setScale(selected_->itemImage()->scale() * GROWTH);
    grid_.put(moving_, fromScreen(finger_), {.z = MOVING_Z});
    selected_->removeItem();
}

void DragTool::putDown() {
    if (!moving_)
        return;
    std::exchange(moving_, nullptr)->removeFromParent();
    selected_->resumeImage();
    grid_.setTurning(true);
}

void DragTool::release(Vec2 point) {
    stopAction(LIFT);
    const bool wasMoving = moving_ != nullptr;
    putDown();
    gameItem* target = grid_.cellAt(point);
    if (!hasMoved_)
        click_(*selected_);
    else if (wasMoving && target && target != selected_.get())
        moveEnd_(*selected_, *target);
}
