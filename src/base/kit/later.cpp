#include "base/kit/later.h"

#include "engine/timers.h"

#include <memory>

void later(double seconds, std::function<void()> fn) {
    auto handle = std::make_shared<engine::TimerHandle>();
    *handle = engine::startTimer(seconds, [handle, fn = std::move(fn)] {
        engine::stopTimer(*handle);
        fn();
    });
}
