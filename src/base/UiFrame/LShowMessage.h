// The message box that every screen uses, and the boxes that say what is missing.
//
//     showMessage(text("Bag_full"));                                      a notice that goes by itself
//     showMessage(text("Bag_sell"), {.confirm = sell});                   a question with OK and Cancel
//     showMessage(text("Bag_locked"), {.confirm = open, .onlyOk = true}); only OK
//     showMessage(text("Guild_quit"), {.owner = this, .confirm = [this] { quit(); }});
//                                                                         asked by a window, which may close meanwhile
#pragma once

#include "engine/geometry.h"

#include <functional>
#include <string>

class LButton;
namespace engine {
class Node;
}

struct MessageOptions {
    engine::Node* owner = nullptr;    // what the answers use: the box goes with it, unanswered
    std::function<void()> confirm;    // absent: a notice
    std::function<void()> cancel;     // absent: Cancel only closes
    std::function<void()> unanswered; // the question left the screen without an answer, and is closed
    bool onlyOk = false;              // no Cancel button
    std::function<void()> neverAgain; // shows the check box; called after confirm when it is ticked
    bool startUnchecked = false;
    engine::Vec2 offset; // from the middle of the screen
};

void showMessage(const std::string& text, const MessageOptions& options = {});
void showMessageRemove();        // the box that was opened last, at once
void removeSceneNotice();        // the running scene's notice, at once
LButton* getMessageConfirmBtn(); // of the latest question, for the novice guide; none once it is gone

void DG_NotEnoughWindow(const std::string& text, MessageOptions options = {});
void Gold_NotEnoughWindow(const std::string& text, MessageOptions options = {});
void AP_NotEnoughWindow(const std::string& text, MessageOptions options = {});
