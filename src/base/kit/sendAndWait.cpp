#include "base/kit/sendAndWait.h"

#include "base/lib/Common.h"

static void watch(engine::Node& button, const Answers& answers, const std::function<void()>& onOver) {
    constexpr double STEP = 0.05;
    button.delay(STEP, [=, &button] { isAwaited(answers) ? watch(button, answers, onOver) : onOver(); });
}

void sendAndWait(engine::Node& button, const Answers& answers, const std::function<void()>& send,
                 std::function<void()> onOver) {
    sendOnce(answers, send);
    watch(button, answers, onOver);
}

void afterSilence(engine::Node& window, std::function<void()> onSilence) {
    constexpr double PATIENCE = 30;
    constexpr int SILENCE = 90001; // far from the tags of a window's own actions
    window.stopAction(SILENCE);
    window.runAction(act::sequence(act::delay(PATIENCE), act::call(std::move(onSilence))), SILENCE);
}
