// Envelopes near the bottom of the screen, each with something that the player opens by a tap. They wait through scene
// changes, and while a window is open, whose buttons they would cover.
#pragma once

#include "base/lib/Common.h"

#include <functional>
#include <string>

struct MailNotice {
    std::string str;            // shown in a message box
    std::function<void()> func; // what its OK does; without one the box is a notice
    std::function<void()> call; // instead of a message box
};

int64_t showMail(MailNotice notice);
void withdrawMail(int64_t shown); // what showMail() gave: there is no need to open it any more
void pushMail();                  // lets them lie on the running scene: for scenes with a map that have just come up
