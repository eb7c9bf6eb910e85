#include "localserver/answers/quests.h"

#include "base/common/taskData.h"
#include "client/city/task/packetIds.h"
#include "localserver/answers/household.h"

#include <algorithm>
#include <set>

namespace localserver {

using namespace NetPacketID;
using taskData::TaskRecord;

namespace {

struct Progress {
    int64_t first = 0, second = 0;
    bool operator==(const Progress&) const = default;
};
std::map<int64_t, Progress> held;
std::set<int64_t> closed; // but for the story: the player's data tell how far that is
int64_t story = 0;

Reply currentQuests() {
    Reply list(kSendCurrentTaskID);
    list.u8(static_cast<int64_t>(held.size()));
    for (auto& [id, progress] : held)
        list.u16(id).u8(progress.first).u8(progress.second);
    return list;
}

Reply closedQuests() {
    Reply list(KHasSubmitedNormalTaskID);
    list.i16(static_cast<int64_t>(closed.size()));
    for (int64_t id : closed)
        list.u16(id);
    return list;
}

} // namespace

void startQuests(int64_t lastOfStory) {
    held.clear();
    closed.clear();
    story = lastOfStory;
}

int64_t lastOfStory() { return story; }
Replies questsNow() { return {closedQuests(), currentQuests()}; }

Replies questsIn(int64_t instanceId, int64_t groupsBeaten, int64_t groups) {
    auto before = held;
    for (auto& [id, progress] : held) {
        const TaskRecord* quest = taskData::getTaskInfo(id);
        if (quest->TargetInstance != instanceId)
            continue;
        auto share = [&](int64_t count) { return count * groupsBeaten / groups; };
        progress = {std::max(progress.first, share(quest->TargetCount1.value_or(0))),
                    std::max(progress.second, share(quest->TargetCount2.value_or(0)))};
    }
    return held == before ? Replies{} : Replies(currentQuests());
}

static const Prepared acceptance(kAcceptTaskID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt16();
    const TaskRecord* quest = taskData::getTaskInfo(id);
    if (!quest || held.contains(id))
        return Replies{};
    held[id] = {};
    Replies all{Reply(kAcceptTaskID).u16(id)};
    constexpr int64_t TOLD_BY_A_BATTLE = 1006, REWARD = 26; // that the client shows at its end
    if (id == TOLD_BY_A_BATTLE) {
        purse.gold += REWARD;
        all.add(household.teach(REWARD));
    }
    return all;
});

static const Prepared submission(kSubmitTaskID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt16();
    const TaskRecord* quest = taskData::getTaskInfo(id);
    if (!quest || held.erase(id) == 0)
        return Replies{};
    if (isStory(*quest))
        story = id;
    else
        closed.insert(id);
    purse.prestige += quest->ShengWang;
    purse.gold += quest->JinBi;
    purse.dragonCoins += quest->LongBi;
    purse.stamina += quest->TiLi;
    purse.experience += quest->YueLi;
    Replies all{Reply(kSubmitTaskID).u16(id)};
    all.add(household.tell());
    all.add(household.teach(quest->JingYang));
    return all;
});

static const Prepared givingUp(kGiveupCurrentTaskID, [](BuffPacket& request) {
    int64_t id = request.ReadUInt16();
    return held.erase(id) == 0 ? Replies{} : Replies(Reply(kGiveupCurrentTaskID).u16(id));
});

} // namespace localserver
