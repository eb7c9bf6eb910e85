#include "client/world/escort/escortConvoys.h"

#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"
#include "client/world/escort/escortData.h"

#include <algorithm>

namespace escortConvoys {

namespace {

std::map<int64_t, Convoy> convoys;
const ForgetsPlayer forgets(clear);

int64_t lengthOf(const Convoy& convoy) { // of its trip, in seconds
    const auto* grade = escortData::getGrade(convoy.object);
    return grade ? grade->shijian * 60 : 0;
}

Convoy readConvoy(BuffPacket& packet, bool isListed) {
    Convoy convoy;
    convoy.userID = packet.ReadUInt64();
    convoy.level = packet.ReadUInt16();
    convoy.name = packet.ReadString();
    convoy.bangpai = packet.ReadString();
    convoy.object = packet.ReadUInt8();
    convoy.ljNum = packet.ReadUInt8();
    convoy.hsTime = packet.ReadUInt32();
    convoy.friendName = packet.ReadString();
    if (isListed)
        convoy.robbery = packet.ReadUInt8();
    convoy.lastGold = packet.ReadUInt32();
    convoy.lastPrestige = packet.ReadUInt16();
    return convoy;
}

// One of a grade that the table lacks has neither a picture nor a place on the road.
void store(const Convoy& convoy) {
    if (lengthOf(convoy) <= 0)
        return;
    convoys[convoy.userID] = convoy;
    events().dispatchEvent(NewConvoy, convoy.userID);
}

} // namespace

bool Convoy::isOwn() const { return userID == playerInfo::getPlayerID(); }

int64_t Convoy::secondsLeft() const {
    return std::max<int64_t>(0, hsTime + lengthOf(*this) - ServerTime::getServerTime());
}

float Convoy::wayDone() const {
    const auto passed = static_cast<float>(ServerTime::getServerTime() - hsTime);
    return std::clamp(passed / static_cast<float>(lengthOf(*this)), 0.0F, 1.0F);
}

const std::map<int64_t, Convoy>& all() { return convoys; }

const Convoy* find(int64_t userID) {
    auto found = convoys.find(userID);
    return found == convoys.end() ? nullptr : &found->second;
}

void noteRobbery(int64_t userID, int64_t result) {
    if (auto robbed = convoys.find(userID); robbed != convoys.end())
        robbed->second.robbery = result;
}

void clear() {
    for (const auto& [userID, convoy] : std::exchange(convoys, {}))
        events().dispatchEvent(ConvoyGone, userID);
}

void receiveEscortList(BuffPacket& packet) {
    for (const Convoy& convoy : readList(packet, [](BuffPacket& from) { return readConvoy(from, true); }))
        store(convoy);
}

void receiveUpdataHusong(BuffPacket& packet) {
    Convoy convoy = readConvoy(packet, false);
    if (const Convoy* known = find(convoy.userID))
        convoy.robbery = known->robbery;
    store(convoy);
}

void receiveDeleteHusong(BuffPacket& packet) {
    const int64_t userID = packet.ReadUInt64();
    convoys.erase(userID);
    events().dispatchEvent(ConvoyGone, userID);
}

EventBus& events() {
    static EventBus bus;
    return bus;
}

} // namespace escortConvoys
