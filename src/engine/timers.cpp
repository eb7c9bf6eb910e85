#include "engine/timers.h"

#include "engine/log.h"

#include <algorithm>
#include <memory>
#include <vector>

namespace engine {

namespace {

struct Timer {
    TimerHandle handle;
    double interval;
    double waited = 0;
    std::shared_ptr<std::function<void()>> function; // shared: a timer may stop itself while it runs
};

std::vector<Timer> timers;
TimerHandle lastHandle = 0;

} // namespace

TimerHandle startTimer(double seconds, std::function<void()> function) {
    timers.push_back({++lastHandle, seconds, 0, std::make_shared<std::function<void()>>(std::move(function))});
    return lastHandle;
}

void stopTimer(TimerHandle& handle) {
    std::erase_if(timers, [stopped = handle](const Timer& timer) { return timer.handle == stopped; });
    handle = 0;
}

size_t runningTimers() { return timers.size(); }

void stepTimers(double seconds) {
    if (timers.empty())
        return;
    TimerHandle newest = lastHandle; // those started meanwhile begin with the next frame
    for (size_t i = 0; i < timers.size() && timers[i].handle <= newest;) {
        TimerHandle handle = timers[i].handle;
        timers[i].waited += seconds;
        if (timers[i].waited + 1e-9 >= timers[i].interval) {
            timers[i].waited = timers[i].interval > 0 ? std::max(0.0, timers[i].waited - timers[i].interval) : 0;
            if (timers[i].waited >= timers[i].interval)
                timers[i].waited = 0; // a long frame is not made up for
            auto function = timers[i].function;
            guarded("timer", *function);
        }
        // Handles only grow along the list, whatever the call took out of it.
        i = std::upper_bound(timers.begin(), timers.end(), handle,
                             [](TimerHandle h, const Timer& t) { return h < t.handle; }) -
            timers.begin();
    }
}

void dropTimers() { timers.clear(); }

} // namespace engine
