// What a node does over time: node.runAction(act::sequence(act::delay(1), act::call(close))).
//
// An action belongs to its node: it pauses while the node is in no running scene and ends with it. It never begins
// inside the call, not even act::delay(0), but may begin before the next picture is drawn.
#pragma once

#include "engine/geometry.h"
#include "engine/ref.h"

#include <functional>
#include <memory>
#include <vector>

namespace engine {

class Node;
class Animation;

class Action {
  public:
    virtual ~Action() = default;

    virtual void begin(Node&) {}

    // Goes on by that many seconds. What is left of them once the action has ended, or less than 0 while it runs.
    virtual double step(Node& node, double seconds) = 0;
};

using ActionPtr = std::unique_ptr<Action>;

namespace act {

ActionPtr sequence(std::vector<ActionPtr> steps);
ActionPtr spawn(std::vector<ActionPtr> together); // ends with the longest
ActionPtr repeat(ActionPtr action, int times);
ActionPtr repeatForever(ActionPtr action);

template <typename... Steps>
ActionPtr sequence(ActionPtr first, Steps... steps) {
    std::vector<ActionPtr> all;
    all.push_back(std::move(first));
    (all.push_back(std::move(steps)), ...);
    return sequence(std::move(all));
}
template <typename... Together>
ActionPtr spawn(ActionPtr first, Together... together) {
    std::vector<ActionPtr> all;
    all.push_back(std::move(first));
    (all.push_back(std::move(together)), ...);
    return spawn(std::move(all));
}

ActionPtr delay(double seconds);
ActionPtr call(std::function<void()> function);
ActionPtr show();
ActionPtr hide();
ActionPtr remove(); // the node from its parent, for good

ActionPtr moveTo(double seconds, Vec2 position);
ActionPtr moveBy(double seconds, Vec2 distance);
ActionPtr scaleTo(double seconds, float scale);
ActionPtr scaleTo(double seconds, float scaleX, float scaleY);
ActionPtr rotateTo(double seconds, float degrees); // clockwise
ActionPtr rotateBy(double seconds, float degrees);
ActionPtr fadeTo(double seconds, uint8_t opacity);
ActionPtr fadeIn(double seconds);  // to 255
ActionPtr fadeOut(double seconds); // to 0
ActionPtr blink(double seconds, int times);
ActionPtr progressTo(double seconds, float percent); // of a ProgressFill
ActionPtr animate(const Ref<Animation>& animation);  // a sprite's pictures, once through

// The same way in another tempo; the rate is a power, 1 changes nothing.
ActionPtr easeIn(ActionPtr action, float rate = 2);
ActionPtr easeOut(ActionPtr action, float rate = 2);

// Any change over time: begin() looks at the node and gives what sets it at a share from 0 to 1 of the way.
using Way = std::function<void(float share)>;
ActionPtr over(double seconds, std::function<Way(Node&)> begin);

} // namespace act

void stepActions(double seconds); // the loop's
size_t runningActions();

} // namespace engine
