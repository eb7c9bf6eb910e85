#include "engine/scroll.h"

#include "engine/clock.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr int GLIDE = 1;             // the tag of the container's action
constexpr double SPEED_WINDOW = 0.1; // of the finger's last moments
constexpr float ROLL_SECONDS = 0.5F;
constexpr float GLIDE_SECONDS = 0.25F; // to a page, or where code sends it

Vec2 clamped(Vec2 offset, Vec2 lowest) {
    return {std::clamp(offset.x, lowest.x, 0.0F), std::clamp(offset.y, lowest.y, 0.0F)};
}

} // namespace

Ref<ScrollArea> ScrollArea::create(Size view, ScrollDirection direction) {
    auto area = make<ScrollArea>();
    area->setContentSize(view);
    area->setDirection(direction);
    return area;
}

ScrollArea::ScrollArea()
    : container_(Node::create()) {
    setClips(true);
    addChild(container_);
    setTouchWatcher([this](const Touch& touch) { return onTouch(touch); });
}

void ScrollArea::setScrollSize(Size content) {
    container_->setContentSize(content);
    moveTo(offset());
}

Vec2 ScrollArea::lowestOffset() const {
    return {std::min(0.0F, width() - scrollSize().width), std::min(0.0F, height() - scrollSize().height)};
}

void ScrollArea::setOffset(Vec2 offset, bool animated) {
    if (animated) {
        glideTo(offset, GLIDE_SECONDS);
        return;
    }
    container_->stopAction(GLIDE);
    moveTo(offset);
    settled();
}

void ScrollArea::showTop() { setOffset({offset().x, lowestOffset().y}); }

bool ScrollArea::isMoving() const { return dragging_ || container_->hasAction(GLIDE); }

void ScrollArea::onScroll(std::function<void()> handler) { onScroll_ = std::move(handler); }

// --- Under the finger

bool ScrollArea::onTouch(const Touch& touch) {
    switch (touch.phase) {
    case Touch::Began:
        caught_ = isMoving();
        if (enabled_) // otherwise no finger could move it on
            container_->stopAction(GLIDE);
        trace_.clear();
        if (caught_)
            touches::cancelTaps(touch.finger);
        break;
    case Touch::Moved:
        if (dragging_ || beginsDrag(touch))
            drag(touch);
        break;
    case Touch::Ended:
    case Touch::Cancelled: {
        bool wasTap = touch.phase == Touch::Ended && !dragging_ && !caught_;
        letGo();
        if (wasTap)
            tapped(touch);
        break;
    }
    }
    return true;
}

bool ScrollArea::beginsDrag(const Touch& touch) {
    Vec2 way = touch.point - touch.start, lowest = lowestOffset();
    const float across = std::abs(way.x), along = std::abs(way.y), stray = touches::stray();
    bool sideways = direction_ != ScrollDirection::Vertical && lowest.x < 0 && across > stray;
    bool upright = direction_ != ScrollDirection::Horizontal && lowest.y < 0 && along > stray;
    if (direction_ != ScrollDirection::Both) { // the other way may be that of a list around this one
        sideways = sideways && across >= along;
        upright = upright && along >= across;
    }
    if (!enabled_ || (!sideways && !upright))
        return false;
    dragging_ = true;
    Vec2 slack = way * (stray / std::max(across, along));
    grip_ = offset() - head() - fromScreen(touch.start + slack);
    touches::cancelTaps(touch.finger);
    return true;
}

void ScrollArea::drag(const Touch& touch) {
    Vec2 point = fromScreen(touch.point);
    std::erase_if(trace_, [](const Trace& trace) { return trace.time < clock::frameTime() - SPEED_WINDOW; });
    trace_.push_back({clock::frameTime(), point});
    moveTo(head() + grip_ + point);
}

Vec2 ScrollArea::speed() const {
    double now = clock::frameTime();
    if (trace_.empty() || trace_.back().time < now - SPEED_WINDOW || trace_.front().time >= now)
        return {};
    return (trace_.back().point - trace_.front().point) * static_cast<float>(1 / (now - trace_.front().time));
}

void ScrollArea::letGo() {
    bool wasDragged = std::exchange(dragging_, false);
    if (!wasDragged && (!caught_ || isMoving()))
        return;
    Vec2 pace = wasDragged ? speed() : Vec2{};
    Vec2 rest = clamped(restingPlace(offset(), pace), lowestOffset()), way = rest - offset();
    float length = std::hypot(way.x, way.y), fast = std::hypot(pace.x, pace.y);
    if (length == 0)
        return settled();
    // As fast as the finger was, then ever slower.
    glideTo(rest, fast > 0 ? std::clamp(2 * length / fast, 0.1F, ROLL_SECONDS) : GLIDE_SECONDS);
    headsFor(rest);
}

Vec2 ScrollArea::restingPlace(Vec2 offset, Vec2 speed) const { return offset + speed * (ROLL_SECONDS / 2); }

// --- Moving

void ScrollArea::moveTo(Vec2 wanted) {
    Vec2 before = offset(), next = clamped(wanted, lowestOffset());
    if (direction_ == ScrollDirection::Vertical)
        next.x = before.x;
    if (direction_ == ScrollDirection::Horizontal)
        next.y = before.y;
    if (next == before)
        return;
    container_->setPosition(next);
    onScroll_.call("scroll");
}

void ScrollArea::glideTo(Vec2 wanted, float seconds) {
    container_->stopAction(GLIDE);
    if (!isRunning()) { // nobody would see it, and nothing would move it
        moveTo(wanted);
        settled();
        return;
    }
    auto glide = act::over(seconds, [this, wanted](Node&) {
        return [this, end = wanted - head(), way = wanted - offset()](float share) {
            moveTo(head() + end - way * ((1 - share) * (1 - share)));
        };
    });
    container_->runAction(act::sequence(std::move(glide), act::call([this] { settled(); })), GLIDE);
}

void ScrollArea::cleaned() { onScroll_ = nullptr; }

} // namespace engine
