#include "base/net/sendOnce.h"

#include "base/kit/forgetPlayer.h"
#include "engine/clock.h"
#include "native/ClientManager.h"

#include <algorithm>
#include <utility>

namespace {

constexpr double PATIENCE = 30;

struct Awaited {
    std::vector<int64_t> ids;
    double until;
};
std::vector<Awaited> awaited;
std::vector<std::vector<int64_t>> toldOnce; // the answers to each
const ForgetsPlayer forgets([] {
    forgetAwaited();
    toldOnce.clear();
});

bool shares(const std::vector<int64_t>& some, const std::vector<int64_t>& others) {
    return std::ranges::find_first_of(some, others) != some.end();
}

} // namespace

bool isAwaited(const Answers& answers) {
    std::erase_if(awaited, [](const Awaited& one) { return one.until <= engine::clock::frameTime(); });
    return std::ranges::any_of(awaited, [&](const Awaited& one) { return shares(one.ids, answers.ids); });
}

bool sendOnce(const Answers& answers, const std::function<void()>& send) {
    if (isAwaited(answers))
        return false;
    const int64_t before = native::ClientManager::shared().packetsSent();
    send();
    if (native::ClientManager::shared().packetsSent() == before) // it thought better of it
        return false;
    awaited.push_back({answers.ids, engine::clock::frameTime() + PATIENCE});
    return true;
}

void mustHear(const Answers& answers) { toldOnce.push_back(answers.ids); }
bool hasMissedAnswer() { return !std::exchange(toldOnce, {}).empty(); }

void answerCame(int64_t packetId) {
    std::erase_if(awaited, [=](const Awaited& one) { return shares(one.ids, {packetId}); });
    std::erase_if(toldOnce, [=](const auto& ids) { return shares(ids, {packetId}); });
}

void forgetAwaited() { awaited.clear(); }
