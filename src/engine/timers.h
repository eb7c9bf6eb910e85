// Repeating timers. They belong to no node and outlive scenes; whoever starts one keeps its handle and stops it.
// What should end with a node is an action instead (action.h).
#pragma once

#include <cstdint>
#include <functional>

namespace engine {

using TimerHandle = int64_t; // 0: none

// Calls the function every so many seconds, at most once a frame; 0 seconds means each frame. It may stop itself.
TimerHandle startTimer(double seconds, std::function<void()> function);

// Stops the timer and clears the handle; nothing for a handle of 0 or a timer that has ended.
void stopTimer(TimerHandle& handle);

size_t runningTimers();
void stepTimers(double seconds); // the loop's
void dropTimers();               // ends all of them; for the end of the client

} // namespace engine
