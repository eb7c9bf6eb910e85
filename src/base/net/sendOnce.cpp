#include "base/net/sendOnce.h"

#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/later.h"
#include "base/net/NetPacketID.h"
#include "engine/clock.h"
#include "native/ClientManager.h"

#include <algorithm>
#include <map>

namespace {

struct Awaited {
    Answers answers;
    int64_t number; // of what was sent; 0 while there is no connection, when no time counts
};
std::vector<Awaited> awaited;
int64_t newest = 0;
std::map<std::vector<int64_t>, double> answeredAt; // by the answers
const ForgetsPlayer forgets([] { awaited.clear(); });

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

Answers together(int64_t id, int64_t other) {
    Answers answers = id;
    answers.ends = {id, other};
    answers.needsAll = true;
    return answers;
}

Answers paid(int64_t id) { return together(id, NetPacketID::kUpdatePlayerDragonCoinID); }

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
    awaited.push_back({answers, ++newest});
    giveUpLater(newest, silence);
    return true;
}

bool wasJustAnswered(const Answers& answers) {
    constexpr double UNTIL_SEEN = 0.3;
    const auto answered = answeredAt.find(answers.ids);
    return answered != answeredAt.end() && engine::clock::frameTime() < answered->second + UNTIL_SEEN;
}

void answerCame(int64_t packetId) {
    for (Awaited& one : awaited) {
        auto& ends = one.answers.ends;
        const auto end = std::ranges::find(ends, packetId);
        if (end != ends.end() && one.answers.needsAll)
            ends.erase(end);
        else if (end != ends.end())
            ends.clear();
        if (ends.empty())
            answeredAt[one.answers.ids] = engine::clock::frameTime();
    }
    std::erase_if(awaited, [](const Awaited& one) { return one.answers.ends.empty(); });
}

void connectionLost() {
    if (!playerInfo::getMainRoleInfo())
        awaited.clear();
    for (Awaited& one : awaited) {
        one.answers.ends = {NetPacketID::kPartnerListID}; // with it his data end
        one.number = 0;
    }
}

void connectionBack() {
    for (Awaited& one : awaited)
        if (one.number == 0)
            giveUpLater(one.number = ++newest, Silence::IsTold);
}
