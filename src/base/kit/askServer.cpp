#include "base/kit/askServer.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/kit/readWhile.h"

#include <map>

namespace {
std::map<int64_t, Weak<Node>> spinners; // by the answer that each waits for
}

void askServer(int64_t answerId, const std::function<void()>& send, std::function<void(BuffPacket&)> read,
               Reading reading) {
    if (isAsked(answerId) || !engine::runningScene())
        return;
    auto spinner = openProgressWheel();
    spinners[answerId] = spinner;
    auto readAnswer = [spinner = spinner.get(), read = std::move(read)](BuffPacket& packet) {
        auto goOn = read; // the spinner takes this reader with it
        spinner->removeFromParent();
        goOn(packet);
    };
    readWhile(*spinner, answerId, std::move(readAnswer), reading);
    send();
}

bool isAsked(int64_t answerId) {
    auto spinner = spinners.find(answerId);
    return spinner != spinners.end() && spinner->second;
}

void forgetAsked() {
    for (auto& [id, spinner] : std::exchange(spinners, {}))
        if (spinner)
            spinner->removeFromParent();
}
