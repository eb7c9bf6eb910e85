#include "client/luck/smashEgg/smashEggData.h"

#include "base/common/FunctionConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"
#include "base/net/request.h"
#include "client/luck/smashEgg/packetIds.h"
#include "client/luck/smashEgg/smashEggScene.h"

#include <map>

using namespace NetPacketID;

namespace smashEggData {

namespace {

constexpr size_t ANNOUNCEMENTS = 10, PRIZES = 2;

struct State {
    bool isLoaded = false;
    std::vector<Announcement> announcements;
    std::vector<Reward> prizes;
    std::map<int64_t, int64_t> cooling; // by egg: until when
};
State state;
const ForgetsPlayer forgets([] { state = {}; });

Announcement readAnnouncement(BuffPacket& packet) {
    Announcement read{.playerId = packet.ReadUInt64()};
    read.name = packet.ReadString();
    read.gemId = packet.ReadUInt32();
    return read;
}

Reward readPrize(BuffPacket& packet) {
    constexpr int64_t GOLD = 1; // else an item
    const int64_t type = packet.ReadUInt8(), value = packet.ReadUInt32();
    return type == GOLD ? amountOf(Reward::Gold, value) : itemReward(value);
}

template <typename Entry>
void keepLatest(std::vector<Entry>& entries, size_t most) {
    if (entries.size() > most)
        entries.erase(entries.begin(), entries.end() - static_cast<std::ptrdiff_t>(most));
}

} // namespace

bool isLoaded() { return state.isLoaded; }
const std::vector<Announcement>& getAllSmashEggRecord() { return state.announcements; }
const std::vector<Reward>& getPersonSmashEggRecord() { return state.prizes; }

int64_t getCoolingEnd(int64_t egg) {
    auto cooling = state.cooling.find(egg);
    return cooling == state.cooling.end() || cooling->second <= ServerTime::getServerTime() ? 0 : cooling->second;
}

int64_t getEggCount() {
    constexpr int64_t MOST = 5;
    return std::min(playerInfo::getVipInfo().vipLevel + 1, MOST);
}

int64_t getRemainCount() {
    return std::max<int64_t>(0, FunctionConfig::getRemainCount(GEnum::EFunctionConfig::SmashEggTimes));
}

int64_t getSmashEggPrice() { return std::max<int64_t>(0, FunctionConfig::getCostPrice(GEnum::ESystemPrice::SmashEgg)); }

void SendSmashEggPanel() { sendRequest(KsmashEggPanelID, u8(0)); }
void SendSmashEgg(int64_t egg) { sendRequest(KsmashEggID, u8(egg)); }
void SendSmashEggCancelTime(int64_t egg) { sendRequest(KsmashEggCancelTimeID, u8(egg)); }

void receiveSmashEggPanelInfo(BuffPacket& packet) {
    State told{.isLoaded = true, .announcements = readList(packet, readAnnouncement)};
    told.prizes = readList(packet, readPrize);
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        const int64_t egg = packet.ReadUInt8();
        told.cooling[egg] = packet.ReadUInt32();
    }
    keepLatest(told.announcements, ANNOUNCEMENTS);
    keepLatest(told.prizes, PRIZES);
    state = std::move(told);
}

std::optional<Reward> receiveSmashEgg(BuffPacket& packet, int64_t egg) {
    const std::string* refusals[] = {&text("Common_cdColdDown"), &text("PackDataProxy_tipPackFull"),
                                     &text("CompoundWindow_VIPLevelBuZu")}; // from 2 on
    constexpr int64_t COOLING = 2;
    const int64_t result = packet.ReadUInt8();
    if (result == 1)
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
    else if (result != 0)
        showMessage(result < 5 ? *refusals[result - 2] : text("Error_ServerError"));
    if (result == COOLING) // and it seemed whole: an answer has been lost
        SendSmashEggPanel();
    if (result != 0)
        return std::nullopt;
    const Reward prize = readPrize(packet);
    state.prizes.push_back(prize);
    keepLatest(state.prizes, PRIZES);
    state.cooling[egg] =
        ServerTime::getServerTime() + FunctionConfig::getFunctionCD(GEnum::EFunctionConfig::SmashEggCD).value_or(0);
    return prize;
}

bool receiveSmashEggCancelTime(BuffPacket& packet, int64_t egg) {
    const int64_t result = packet.ReadUInt8();
    if (result == 0)
        state.cooling.erase(egg);
    else if (result == 1)
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
    else
        showMessage(result == 2 ? text("SmashEgg_Tip_NoCooling") : text("Error_ServerError"));
    if (result == 2) // here, too
        SendSmashEggPanel();
    return result == 0;
}

void receiveSmashEggRadioAwardInfo(BuffPacket& packet) {
    const Announcement won = readAnnouncement(packet);
    if (!state.isLoaded)
        return; // the list comes with the first look at the eggs
    state.announcements.push_back(won);
    keepLatest(state.announcements, ANNOUNCEMENTS);
    smashEggScene::updataAwardInfo();
}

} // namespace smashEggData
