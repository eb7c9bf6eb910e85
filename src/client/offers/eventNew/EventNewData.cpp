#include "client/offers/eventNew/EventNewData.h"

#include "base/common/GameString.h"
#include "base/common/functionIds.h"
#include "base/kit/askServer.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/period.h"
#include "base/kit/resultText.h"
#include "base/net/request.h"
#include "client/offers/eventNew/EventNewWin.h"
#include "client/offers/eventNew/packetIds.h"

#include <algorithm>

using namespace NetPacketID;

namespace EventNewData {

namespace {

using RewardKey = std::pair<int64_t, int64_t>; // its event and its own id
std::map<RewardKey, Progress> progress;
bool isTold = false;   // by the server
bool isLoaded = false; // the player has looked
const ForgetsPlayer forgets([] {
    progress.clear();
    isTold = isLoaded = false;
});

void show() {
    entryChanged(GEnum::EFunctionId::EventNewID);
    EventNewWin::refresh();
}

} // namespace

// --- The events

std::vector<const commonData::EventNew*> getActivityList() {
    std::vector<const commonData::EventNew*> running;
    for (const auto& [id, event] : commonData::eventNewList())
        if (isOpenActivity(id))
            running.push_back(&event);
    std::ranges::sort(running, {}, &commonData::EventNew::ID);
    return running;
}

std::vector<const commonData::EventNewReward*> rewardsOf(const commonData::EventNew& event) {
    std::vector<const commonData::EventNewReward*> rewards;
    for (int64_t id : event.rewardList)
        rewards.push_back(commonData::eventNewRewardList().at(id));
    return rewards;
}

Progress progressOf(const commonData::EventNewReward& reward) {
    auto told = progress.find({reward.eventID, reward.rewardID});
    return told == progress.end() ? Progress{} : told->second;
}

EventMark getActivityPickState(const commonData::EventNew& event) {
    const auto rewards = rewardsOf(event);
    auto is = [](int64_t state) {
        return [state](const commonData::EventNewReward* reward) { return progressOf(*reward).state == state; };
    };
    return std::ranges::any_of(rewards, is(EventState::Ready))    ? EventMark::Claim
           : std::ranges::all_of(rewards, is(EventState::Picked)) ? EventMark::Claimed
                                                                  : EventMark::None;
}

// --- The entry

bool getMenuOpen() {
    constexpr int64_t ALL_OF_THEM = 30;
    return isTold && isOpenActivity(ALL_OF_THEM);
}

bool getMenuFlahing() {
    return !isLoaded || std::ranges::any_of(getActivityList(), [](const commonData::EventNew* event) {
        return getActivityPickState(*event) == EventMark::Claim;
    });
}

void setLoaded() { isLoaded = true; }

// --- Messages

void sendEventList() { sendRequest(kEventNewListID, u8(0)); }

void receiveEventList(BuffPacket& packet) {
    for (int64_t events = packet.ReadUInt32(); events > 0; --events) {
        const int64_t event = packet.ReadUInt32();
        for (int64_t rewards = packet.ReadUInt8(); rewards > 0; --rewards) {
            const int64_t reward = packet.ReadUInt32(), state = packet.ReadUInt8();
            progress[{event, reward}] = {state, packet.ReadUInt32()}; // a list may name only some
        }
    }
    isTold = true;
    show();
}

void sendPick(engine::Node&, int64_t eventId, int64_t rewardId) {
    askServer(kEventNewPickID, [=] { sendRequest(kEventNewPickID, u32(eventId), u32(rewardId)); });
}

void receivePick(BuffPacket& packet) {
    constexpr int64_t PICKED = 1;
    const int64_t result = packet.ReadUInt8(), event = packet.ReadUInt32();
    auto picked = progress.find({event, packet.ReadUInt32()});
    if (result != PICKED)
        return sayNotReceived();
    if (picked == progress.end())
        return;
    picked->second.state = EventState::Picked;
    show();
    showMessage(text("AWARD_RECEIVE_SUCCESS"));
}

} // namespace EventNewData
