// The window, the loop and what comes from outside: input, work of other threads, background and foreground.
#pragma once

#include "engine/geometry.h"

#include <functional>
#include <string>

namespace engine {

struct WindowSettings {
    std::string title;
    int width = 1024;
    int height = 768;
    bool hidden = false; // no window: the tests' player looks at the picture only
    bool silent = false; // no sound device
};

void openWindow(const WindowSettings& settings);
void closeWindow(); // scenes, timers and caches go first
Size screenSize();  // in the units of scenes

// One frame: input, packets, timers, actions, removals, drawing. Where nobody looks at it, all is done but the pixels.
void runFrame(double seconds, bool isSeen = true);

// Frames in real time until quit().
void runLoop();
void quit();
bool isQuitting();

// Sockets and downloads hand over what came in the meantime here, once a frame.
void pumpEachFrame(std::function<void()> pump);
// From any thread: runs on the next frame, in order.
void post(std::function<void()> work);

enum class AppEvent { EnterBackground, EnterForeground, BackKey, MemoryLow };
void onAppEvent(std::function<void(AppEvent)> handler); // for the life of the client
void raiseAppEvent(AppEvent event);

// The frame last seen, as a PNG file; false when it could not be written.
bool saveScreen(const std::string& file);

} // namespace engine
