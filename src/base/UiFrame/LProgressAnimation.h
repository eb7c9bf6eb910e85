// The spinner that says the client waits for the server. It takes every touch and goes with its scene. Half a minute
// after it was last shown or given a text it lets the player go, with a message.
#pragma once

#include "base/lib/Common.h"

struct ProgressAnimationOptions {
    std::string text;        // under the wheel; a later call changes it without a new start
    bool addPercent = false; // appends "%"
    std::optional<Vec2> centre;
};

void showProgressAnimation(const ProgressAnimationOptions& options = {});
void clearProgressAnimation();
bool isProgressAnimationShown();

// Another one, which only its owner takes away before that half minute is over. It needs a running scene. The message
// is "IDS_NO_ANSWER", which proposes another try, unless the owner gives one.
Ref<Node> openProgressWheel(Vec2 centre = {winSize.width / 2, winSize.height / 2}, const std::string& message = "");
bool isWheelTurning(); // one of these, or the one above: the player waits for what he has asked for
// One that takes no touches, in a window that may be closed meanwhile.
Ref<Node> putProgressWheel(Node& window, Vec2 centre);
