// A button's request. It goes out once (base/net/sendOnce.h), and the button that the window has greyed comes back to
// life also when the answer is lost:
//
//     enchant_->setEnabled(false);
//     sendAndWait(*enchant_, kEnchanBindID, sendEnchanting, [this] { show(); });
//
// The last one is called when the wait is over: the answer is here and read, the player's data have come after a lost
// connection, or half a minute has passed. It goes with the node.
#pragma once

#include "base/net/sendOnce.h"
#include "engine/node.h"

void sendAndWait(engine::Node& button, const Answers& answers, const std::function<void()>& send,
                 std::function<void()> onOver);

// For a window that follows its answers itself: calls once it has been half a minute since the last time it said this.
void afterSilence(engine::Node& window, std::function<void()> onSilence);
