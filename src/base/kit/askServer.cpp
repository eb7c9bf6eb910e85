#include "base/kit/askServer.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/kit/readWhile.h"

#include <map>

namespace {
std::map<int64_t, Weak<Node>> spinners; // by the answer that each waits for
}

void askServer(int64_t answerId, const std::function<void()>& send, std::function<void(BuffPacket&)> read) {
    if (isAsked(answerId) || !engine::runningScene())
        return;
    auto spinner = openProgressWheel();
    spinners[answerId] = spinner;
    readWhile(*spinner, answerId, [spinner = spinner.get(), read = std::move(read)](BuffPacket& packet) {
        auto goOn = read; // the spinner takes this reader with it
        spinner->removeFromParent();
        goOn(packet);
    });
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
