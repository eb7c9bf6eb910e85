// Taps on crystals, and crystals that are dragged.
#include "client/items/beset/besetScene.h"
#include "engine/clock.h"

namespace {

constexpr double TAP_SECONDS = 0.2; // that a second tap has
constexpr int ANSWER = 9101;        // the tag of taps that wait

} // namespace

bool besetScene::onTouch(const engine::Touch& touch) {
    if (touch.phase == engine::Touch::Began) {
        if (dragged_) // by another finger
            return false;
        press(touch.point);
        return true;
    }
    if (touch.phase == engine::Touch::Moved) {
        move(touch);
        return true;
    }
    sellArea_->setTexture("ui/beset/sellUp.png");
    if (touch.phase == engine::Touch::Ended)
        release(touch.point);
    else {
        forgetTaps();
        putDown();
    }
    return true;
}

void besetScene::press(Vec2 point) {
    auto* cell = cellAt(point);
    if (cell != currentItem_.get())
        forgetTaps(); // a tap here and a tap there are no double tap
    currentItem_ = cell;
    pressed_ = cell ? cell->crystal().playerCrystalId : 0;
    hasMoved_ = false;
}

void besetScene::move(const engine::Touch& touch) {
    if (!hasMoved_ && touch.isStill())
        return;
    if (!std::exchange(hasMoved_, true)) {
        forgetTaps();
        lift();
    }
    if (!dragged_)
        return;
    dragged_->setPosition(bgSprite().fromScreen(touch.point));
    sellArea_->setTexture(sellArea_->holds(touch.point) ? "ui/beset/sellOver.png" : "ui/beset/sellUp.png");
}

void besetScene::release(Vec2 point) {
    if (!hasMoved_)
        return tapped();
    if (!dragged_ || !currentItem_)
        return putDown();
    if (sellArea_->holds(point))
        return sell(*currentItem_); // it stays there until that is answered
    Ref<crystalItem> from(currentItem_.get());
    bool isAsked = dropped(*from, cellAt(point));
    putDown();
    if (isAsked)
        awaitChange(*from);
}

// --- Taps

void besetScene::tapped() {
    if (!currentItem_ || (pressed_ == 0 && !currentItem_->isSlot()))
        return forgetTaps();
    const double now = engine::clock::frameTime();
    if (taps_ == 0)
        firstTap_ = now;
    if (now - firstTap_ <= TAP_SECONDS) // otherwise a long frame has yet to answer the first
        ++taps_;
    if (!bgSprite().hasAction(ANSWER))
        bgSprite().runAction(act::sequence(act::delay(TAP_SECONDS), act::call([this] { answerTaps(); })), ANSWER);
}

void besetScene::answerTaps() {
    int taps = taps_;
    forgetTaps();
    if (!currentItem_ || currentItem_->crystal().playerCrystalId != pressed_)
        return; // the server has just put something else there
    if (pressed_ == 0)
        tellOfSlot(*currentItem_);
    else if (taps == 1)
        tellOf(*currentItem_);
    else if (taps == 2)
        currentItem_->isSlot() ? demount(*currentItem_) : inlay(*currentItem_);
}

void besetScene::forgetTaps() {
    taps_ = 0;
    bgSprite().stopAction(ANSWER);
}

// --- A crystal on its way

void besetScene::lift() {
    if (pressed_ == 0 || !currentItem_ || currentItem_->crystal().playerCrystalId != pressed_)
        return;
    dragged_ = engine::Sprite::create(pictureOfCrystal(currentItem_->crystal().crystalId));
    bgSprite().addChild(dragged_, 1);
    currentItem_->removeImage();
}

void besetScene::putDown() {
    if (!dragged_)
        return;
    dragged_->removeFromParent();
    dragged_ = nullptr;
    if (currentItem_)
        currentItem_->show(currentItem_->crystal());
}

crystalItem* besetScene::cellAt(Vec2 screenPoint) const {
    for (const auto* cells : {&pack_, &slots_})
        for (const auto& cell : *cells)
            if (cell->holds(screenPoint))
                return cell.get();
    return nullptr;
}
