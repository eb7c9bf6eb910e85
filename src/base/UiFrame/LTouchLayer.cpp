#include "base/UiFrame/LTouchLayer.h"

namespace {

constexpr int PRIORITY = -128;
constexpr int RAISED = 2147483647;
constexpr int CLICK = 1001, LONG_PRESS = 1002; // its actions
constexpr double CLICK_WAIT = 0.25;

std::vector<LTouchLayer*> pool; // of all that live, the oldest first

// What hides or clips a layer hides it from the finger as well; being hidden itself does not.
bool canBeReached(const Node& node, Vec2 point) {
    for (const Node* above = node.parent(); above; above = above->parent())
        if (!above->isVisible() || (above->clips() && !above->holds(point)))
            return false;
    return true;
}

std::vector<Ref<LTouchLayer>> layersIn(const Node& dialog) {
    std::vector<Ref<LTouchLayer>> layers;
    for (LTouchLayer* layer : pool)
        if (layer->isRunning() && layer->isInside(dialog))
            layers.emplace_back(layer);
    return layers;
}

// A hook may have taken it away in the meantime.
bool takesPart(const LTouchLayer& layer) {
    return layer.isRunning() && std::find(pool.begin(), pool.end(), &layer) != pool.end();
}

} // namespace

// One event of a dialog's touch, shared out to the layers that were there when it came.
struct TouchLayerRound {
    const engine::Touch& touch;

    void tell(LTouchLayer& layer) const {
        switch (touch.phase) {
        case engine::Touch::Began:
            if (layer.onTouch_ || !layer.isTouchInRect(touch.point) || !canBeReached(layer, touch.point))
                return;
            layer.onTouch_ = true;
            layer.moved_ = false;
            layer.touchBegan(touch.point);
            return;
        case engine::Touch::Moved:
            if (layer.canDrag_ && layer.onTouch_)
                layer.touchMove(touch);
            return;
        case engine::Touch::Ended:
            layer.onTouch_ = false;
            layer.lower();
            layer.onRelease.call("release", touch.point);
            if (!layer.touchPoint_ || !takesPart(layer))
                return;
            layer.endedAt_ = touch.point;
            layer.touchEnd(touch);
            return;
        case engine::Touch::Cancelled:
            layer.letGo();
        }
    }
};

void setTouchLayer(Node& layer) {
    layer.setModal(true);
    layer.setTouchHandler(
        [&layer](const engine::Touch& touch) {
            for (auto& each : layersIn(layer))
                if (takesPart(*each))
                    engine::guarded("touch layer", [&] { TouchLayerRound{touch}.tell(*each); });
            return true;
        },
        {.priority = PRIORITY});
}

LTouchLayer::LTouchLayer() { pool.push_back(this); }

LTouchLayer::~LTouchLayer() { std::erase(pool, this); }

Ref<LTouchLayer> LTouchLayer::create(const Picture& image) {
    auto layer = engine::make<LTouchLayer>();
    if (!image) {
        layer->setContentSize(winSize);
        return layer;
    }
    layer->bgSprite_ = image.sprite();
    layer->bgSprite_->setAnchor(0, 0);
    layer->setContentSize(layer->bgSprite_->contentSize());
    layer->addChild(layer->bgSprite_);
    return layer;
}

void LTouchLayer::cleaned() {
    removeTouch();
    for (auto* hook : {&onClick, &onDbClick, &onLongPress, &onDragBegan, &onDragEnd})
        *hook = nullptr;
    onPut = nullptr;
    onRelease = nullptr;
}

void LTouchLayer::removeTouch() {
    std::erase(pool, this);
    stopAction(CLICK);
    stopLongPress();
}

bool LTouchLayer::isTouchInRect(Vec2 point) const { return holds(point); }

void LTouchLayer::stopLongPress() { stopAction(LONG_PRESS); }

void LTouchLayer::touchBegan(Vec2 point) {
    touchPoint_ = parent()->fromScreen(point);
    if (onLongPress)
        runAction(act::sequence(act::delay(longPressDelay), act::call([this] {
                                    touchPoint_ = std::nullopt;
                                    onLongPress.call("long press");
                                })),
                  LONG_PRESS);
    if (canDrag_) {
        lowered_ = z();
        setZ(RAISED);
    }
}

void LTouchLayer::touchMove(const engine::Touch& touch) {
    Vec2 at = parent()->fromScreen(touch.point);
    if (moved_) {
        setPosition(position() + at - *touchPoint_);
        touchPoint_ = at;
        return;
    }
    if (touchPoint_ && touch.isStill())
        return;
    moved_ = true;                          // the next move takes it the whole way
    touchPoint_ = touchPoint_.value_or(at); // none after a long press
    stopLongPress();
    onDragBegan.call("drag");
}

void LTouchLayer::lower() {
    if (auto z = std::exchange(lowered_, std::nullopt))
        setZ(*z);
}

void LTouchLayer::touchEnd(const engine::Touch& touch) {
    touchPoint_ = std::nullopt;
    stopLongPress();
    if (moved_) {
        drop(touch.point);
        return;
    }
    if (!touch.isStill())
        return;
    if (std::exchange(waits_, !waits_)) {
        stopAction(CLICK);
        (onDbClick ? onDbClick : onClick).call("double click");
        return;
    }
    runAction(act::sequence(act::delay(CLICK_WAIT), act::call([this] {
                                waits_ = false;
                                onClick.call("click");
                            })),
              CLICK);
}

void LTouchLayer::drop(Vec2 point) {
    const Node* dialog = parent();
    while (!dialog->isModal() && dialog->parent())
        dialog = dialog->parent();
    for (auto& target : layersIn(*dialog)) {
        if (target->canOnPut_ && target.get() != this && target->isTouchInRect(point) && canBeReached(*target, point)) {
            target->onPut.call("drop", *this);
            return;
        }
    }
    onDragEnd.call("drag");
}

void LTouchLayer::letGo() {
    if (!std::exchange(onTouch_, false))
        return;
    stopLongPress();
    lower();
    touchPoint_ = std::nullopt;
    if (moved_)
        onDragEnd.call("drag");
}
