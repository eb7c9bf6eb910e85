#include "base/kit/sendAndWait.h"

static void watch(engine::Node& button, const Answers& answers, const std::function<void()>& onOver) {
    constexpr double STEP = 0.05;
    button.delay(STEP, [=, &button] { isAwaited(answers) ? watch(button, answers, onOver) : onOver(); });
}

void sendAndWait(engine::Node& button, const Answers& answers, const std::function<void()>& send,
                 std::function<void()> onOver) {
    sendOnce(answers, send);
    watch(button, answers, onOver);
}
