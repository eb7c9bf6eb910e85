#include "base/net/sendOnce.h"

#include "base/kit/forgetPlayer.h"
#include "engine/clock.h"
#include "native/ClientManager.h"

#include <algorithm>

namespace {

constexpr double PATIENCE = 30;

struct Awaited {
    std::vector<int64_t> ids;
    double until;
};
std::vector<Awaited> awaited;
const ForgetsPlayer forgets(forgetAwaited);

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

void answerCame(int64_t packetId) {
    std::erase_if(awaited, [=](const Awaited& one) { return shares(one.ids, {packetId}); });
}

void forgetAwaited() { awaited.clear(); }
