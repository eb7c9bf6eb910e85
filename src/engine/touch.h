// Touches and who gets them.
//
// A touch is offered in this order, and a handler that claims and swallows it ends the round:
//  1. what is drawn above the topmost modal layer,
//  2. the content of that layer, its own handler last,
//  3. nothing beneath it.
// Without a modal layer the scene is one such group. Within a group the lower priority number goes first, then what is
// drawn on top. Hidden and disabled nodes, and all beneath a hidden one, take nothing.
//
// Where a window or a scene has come or gone since the last tap, another one in the same place goes to nobody until the
// player has seen it for 0.3 seconds: a double tap on a close button doesn't press what lay beneath it, and who taps
// again because a slow phone shows nothing doesn't press what comes.
#pragma once

#include "engine/geometry.h"

#include <functional>

namespace engine {

class Node;

struct Touch {
    enum Phase { Began, Moved, Ended, Cancelled };

    Phase phase = Began;
    Vec2 point;    // on the screen
    Vec2 start;    // where it began
    Vec2 previous; // where it was the last time
    int finger = 0;

    bool isStill() const; // it has gone no further than a finger strays that taps or rests
};

// Answers a beginning touch with whether it wants the rest of it; other answers do not count.
using TouchHandler = std::function<bool(const Touch&)>;

struct TouchRules {
    int priority = 0;
    bool swallows = true; // a claimed touch goes no further
    bool isTap = false;   // a swipe of a list takes the touch away from it
};

namespace touches {

float stray(); // how far a finger strays that taps or rests, upright and sideways: some 1.5 mm on a phone

// What the window, or the tests' player, tells. Each finger is a touch of its own.
void began(int finger, Vec2 point);
void moved(int finger, Vec2 point);
void ended(int finger, Vec2 point);
void cancelAll(); // the client goes to the background
void shown();     // the last picture is out: the player sees what lies on top

// A list has begun to move with this finger: buttons that hold the touch let go.
void cancelTaps(int finger);

// What lies there has changed without a window, as by a tap that closes a tip or unfolds a menu, or when a battle's
// result comes up: for the next tap in the same place that counts like one.
void screenChanged();

} // namespace touches

} // namespace engine
