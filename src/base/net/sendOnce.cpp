#include "base/net/sendOnce.h"

#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/later.h"
#include "base/net/NetPacketID.h"
#include "native/ClientManager.h"

#include <algorithm>

namespace {

struct Awaited {
    Answers answers;
    int64_t number; // of what was sent
};
std::vector<Awaited> awaited;
const ForgetsPlayer forgets(forgetAwaited);

bool shares(const std::vector<int64_t>& some, const std::vector<int64_t>& others) {
    return std::ranges::find_first_of(some, others) != some.end();
}

// A server that refuses may be silent: without a word the player would take the button for a broken one.
void giveUpLater(int64_t number, Silence silence) {
    constexpr double PATIENCE = 30;
    later(PATIENCE, [=] {
        const bool isSilent = std::erase_if(awaited, [=](const Awaited& one) { return one.number == number; }) > 0;
        if (isSilent && silence == Silence::IsTold)
            showMessage(text("IDS_NO_ANSWER"));
    });
}

} // namespace

Answers paid(int64_t id) {
    Answers answers = id;
    answers.ends = {NetPacketID::kUpdatePlayerDragonCoinID};
    return answers;
}

bool isAwaited(const Answers& answers) {
    return std::ranges::any_of(awaited, [&](const Awaited& one) { return shares(one.answers.ids, answers.ids); });
}

bool sendOnce(const Answers& answers, const std::function<void()>& send, Silence silence) {
    if (isAwaited(answers))
        return false;
    const int64_t before = native::ClientManager::shared().packetsSent();
    send();
    if (native::ClientManager::shared().packetsSent() == before) // it thought better of it
        return false;
    static int64_t number = 0;
    awaited.push_back({answers, ++number});
    giveUpLater(number, silence);
    return true;
}

void answerCame(int64_t packetId) {
    std::erase_if(awaited, [=](const Awaited& one) { return shares(one.answers.ends, {packetId}); });
}

void forgetAwaited() { awaited.clear(); }
