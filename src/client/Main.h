// The start and the end of the client, and its error hook.
#pragma once

#include <string>

void G_TRACKBACK(const std::string& message); // the error hook: to the debug output and the log file

namespace Main {

struct Options {
    bool hidden = false; // no window and no sound: the tests' player
    int width = 1024;
    int height = 768;
    std::string writableRoot; // "": the platform's place. A "settings.json" in it goes before the build's
};

void start(const Options& options); // opens the window and shows the first scene; the frames are the caller's
void end();                         // leaves nothing behind

} // namespace Main
