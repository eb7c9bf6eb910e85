#include "engine/touch.h"

#include "engine/app.h"
#include "engine/clock.h"
#include "engine/node.h"
#include "engine/scene.h"
#include "engine/textInput.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

struct Holder {
    Weak<Node> node;
    bool watches; // a list, as against one that claimed the touch
    bool isTap;
};

struct Finger {
    int id;
    Touch touch;
    std::vector<Holder> holders;
    Weak<Node> window;    // the topmost one when it came down
    bool isNoTap = false; // a list has claimed it while it was still being offered
};

std::vector<Finger> fingers;

struct LastTap {
    double ended = -1;
    Vec2 point;
    Weak<Node> window; // the topmost one then
} lastTap;

struct {
    Weak<Node> window; // the topmost one
    double since = -1;
} seen;

// A tap again in the same place, where a window has come or gone too lately to be seen: nobody means what lies there.
bool isEcho(Vec2 point, const Node* window) {
    constexpr double SECONDS = 0.3;
    const float near = screenSize().height / 20;
    const Vec2 way = point - lastTap.point;
    return lastTap.window.get() != window && clock::frameTime() - std::max(lastTap.ended, seen.since) < SECONDS &&
           std::abs(way.x) < near && std::abs(way.y) < near;
}

Finger* find(int id) {
    auto at = std::find_if(fingers.begin(), fingers.end(), [&](const Finger& f) { return f.id == id; });
    return at == fingers.end() ? nullptr : &*at;
}

bool isHeld(const Node& node) {
    return std::any_of(fingers.begin(), fingers.end(), [&](const Finger& finger) {
        return std::any_of(finger.holders.begin(), finger.holders.end(),
                           [&](const Holder& holder) { return holder.node == &node; });
    });
}

} // namespace

bool Touch::isStill() const {
    const Vec2 way = point - start;
    return std::max(std::abs(way.x), std::abs(way.y)) <= touches::stray();
}

// One beginning touch: who could take it, in which order, and who does.
struct TouchRound {
    struct Target {
        Weak<Node> node;
        int order; // of drawing
        int priority;
    };

    Touch touch;
    std::vector<Target> claimers;
    std::vector<Target> watchers;
    int drawn = 0;
    int modalStart = -1; // the topmost modal layer and all in it were drawn between these
    int modalEnd = -1;
    int modalOwn = -1;
    Node* window = nullptr; // that modal layer, or the scene

    void collect(Node& node, const Transform& outer, bool inClip, int buttonPriority) {
        if (!node.visible_)
            return;
        Transform toScreen = node.toParent().then(outer);
        bool inside = false;
        if (node.clips_ || node.watcher_)
            inside = Rect{0, 0, node.size_.width, node.size_.height}.contains(toScreen.inverse().apply(touch.point));
        buttonPriority = std::min(buttonPriority, node.buttonPriority_);
        bool childrenInClip = inClip && (!node.clips_ || inside);
        int start = drawn;
        auto child = node.children_.begin();
        for (; child != node.children_.end() && (*child)->z_ < 0; ++child)
            collect(**child, toScreen, childrenInClip, buttonPriority);
        int own = drawn++;
        if (node.touchEnabled_ && inClip && !isHeld(node)) {
            if (node.touchHandler_)
                claimers.push_back({&node, own, priorityOf(node, buttonPriority)});
            if (node.watcher_ && inside)
                watchers.push_back({&node, own, 0});
        }
        for (; child != node.children_.end(); ++child)
            collect(**child, toScreen, childrenInClip, buttonPriority);
        if (node.modal_ && own > modalOwn) {
            modalStart = start;
            modalOwn = own;
            window = &node;
            modalEnd = drawn;
        }
    }

    static int priorityOf(const Node& node, int buttonPriority) {
        return node.touchRules_.isTap ? std::min(node.touchPriority(), buttonPriority) : node.touchPriority();
    }

    // 0: above the topmost modal layer; 1: in it; 2: its own handler; 3: beneath.
    int group(int order) const {
        if (modalOwn < 0 || order >= modalEnd)
            return 0;
        if (order == modalOwn)
            return 2;
        return order >= modalStart ? 1 : 3;
    }

    std::vector<Holder> offer() {
        std::erase_if(claimers, [&](const Target& t) { return group(t.order) == 3; });
        std::erase_if(watchers, [&](const Target& t) { return group(t.order) == 3; });
        std::sort(claimers.begin(), claimers.end(), [&](const Target& a, const Target& b) {
            int groupA = group(a.order), groupB = group(b.order);
            if (groupA != groupB)
                return groupA < groupB;
            return a.priority != b.priority ? a.priority < b.priority : a.order > b.order;
        });
        std::vector<Holder> holders;
        Weak<Node> swallower;
        int swallowedAt = -1;
        for (const Target& target : claimers) {
            Ref<Node> node(target.node.get());
            if (!node || !node->isRunning() || !node->touchHandler_) // an earlier handler took it away
                continue;
            TouchRules rules = node->touchRules_;
            if (!node->touchHandler_.call("touch", touch))
                continue;
            holders.push_back({node, false, rules.isTap});
            if (rules.swallows) {
                swallower = node;
                swallowedAt = target.order;
                break;
            }
        }
        // A list sees every touch in it, unless something that lies over the list has taken it. Lists come first, so
        // that a swipe takes the tap away before the button hears of the release.
        for (const Target& target : watchers) {
            Node* list = target.node.get();
            if (!list || !list->isRunning())
                continue;
            bool covered = swallowedAt > target.order && (!swallower || !swallower->isInside(*list));
            if (!covered && list->watcher_.call("list touch", touch))
                holders.insert(holders.begin(), {list, true, false});
        }
        return holders;
    }

    // Passes a later event on; false when the node is to lose the touch.
    static bool pass(const Holder& holder, const Touch& touch) {
        Ref<Node> node(holder.node.get());
        if (!node)
            return false;
        bool takes = node->isRunning() && node->touchEnabled_ && node->isShown();
        Touch told = touch;
        if (!takes)
            told.phase = Touch::Cancelled;
        (holder.watches ? node->watcher_ : node->touchHandler_).call("touch", told);
        return takes;
    }
};

namespace touches {

float stray() { return screenSize().height / 48; }

namespace {
void tell(int id, Touch::Phase phase, Vec2 point) {
    Finger* finger = find(id);
    if (!finger)
        return;
    finger->touch.previous = finger->touch.point;
    finger->touch.point = point;
    finger->touch.phase = phase;
    Touch touch = finger->touch;
    for (const Holder& holder : std::vector<Holder>(finger->holders)) {
        finger = find(id);
        if (!finger)
            return;
        auto holds = [&](const Holder& h) { return h.node == holder.node; };
        if (std::none_of(finger->holders.begin(), finger->holders.end(), holds))
            continue; // a list has just taken the tap away
        if (!TouchRound::pass(holder, touch) && (finger = find(id)))
            std::erase_if(finger->holders, holds);
    }
}
} // namespace

void began(int id, Vec2 point) {
    if (find(id))
        ended(id, point); // its release got lost
    if (!runningScene())
        return;
    TouchRound round;
    round.touch = {Touch::Began, point, point, point, id};
    round.window = runningScene();
    round.collect(*runningScene(), {}, true, std::numeric_limits<int>::max());
    if (isEcho(point, round.window))
        return;
    // Known before it is offered: a handler may cancel it.
    fingers.push_back({id, round.touch, {}, topWindow()});
    auto holders = round.offer();
    lastTap.window = round.window;
    if (Finger* finger = find(id)) {
        finger->holders = std::move(holders);
        if (finger->isNoTap)
            cancelTaps(id);
    }
}

void moved(int id, Vec2 point) {
    if (Finger* finger = find(id); finger && !(finger->touch.point == point))
        tell(id, Touch::Moved, point);
}

void ended(int id, Vec2 point) {
    const Finger* finger = find(id);
    if (!finger)
        return;
    if (finger->window != topWindow()) // as "bought": the second half of the double tap would buy again beneath it
        cancelTaps(id);
    lastTap.ended = clock::frameTime();
    lastTap.point = point;
    textInput::touched(point);
    tell(id, Touch::Ended, point);
    std::erase_if(fingers, [&](const Finger& finger) { return finger.id == id; });
}

void cancelAll() {
    for (const Finger& finger : std::vector<Finger>(fingers))
        tell(finger.id, Touch::Cancelled, finger.touch.point);
    fingers.clear();
}

void screenChanged() { lastTap.window = seen.window = nullptr; }

void shown() {
    Node* window = topWindow();
    if (!window)
        window = runningScene();
    if (seen.window.get() != window)
        seen = {window, clock::frameTime()};
}

void cancelTaps(int id) {
    Finger* finger = find(id);
    if (!finger)
        return;
    finger->isNoTap = true;
    Touch touch = finger->touch;
    touch.phase = Touch::Cancelled;
    std::vector<Holder> taps;
    std::copy_if(finger->holders.begin(), finger->holders.end(), std::back_inserter(taps),
                 [](const Holder& holder) { return holder.isTap; });
    std::erase_if(finger->holders, [](const Holder& holder) { return holder.isTap; });
    for (const Holder& tap : taps)
        TouchRound::pass(tap, touch);
}

} // namespace touches

} // namespace engine
