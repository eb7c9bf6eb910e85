#include "client/world/worldFindDragon/wFindDragonData.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"
#include "client/world/worldFindDragon/FindDragonRequestHandler.h"
#include "client/world/worldFindDragon/packetIds.h"
#include "client/world/worldFindDragon/wFindDragonScene.h"

#include <stdexcept>

namespace wFindDragonData {

namespace {

struct ChangeLuckData { // how often it was changed
    int64_t count = 0;  // of the single draw
    std::vector<int64_t> infoTab;
};

struct State {
    CardData cards;
    ChangeLuckData luck;
} state;
const ForgetsPlayer forgets([] { state = {}; });

constexpr std::array<Reward, CardTable::COLUMNS + 1> REWARDS{
    {{200, 0, 0}, {1300, 0, 0}, {5000, 0, 0}, {10000, 3, 30}, {15000, 7, 70}, {50000, 13, 130}, {130000, 19, 190}}};

int64_t readDragons(BuffPacket& packet) {
    const int64_t dragons = packet.ReadUInt8();
    if (dragons > std::ssize(REWARDS) - 1)
        throw std::runtime_error("a draw has more dragons than cards");
    return dragons;
}

} // namespace

const CardData& getCardData() { return state.cards; }

void confirmDraw() {
    FindDragonRequestHandler::SendConfirmCardPacket(FindDragonRequestHandler::Mode::Single);
    state.cards.drawn.reset();
}
void confirmBatch() {
    FindDragonRequestHandler::SendConfirmCardPacket(FindDragonRequestHandler::Mode::OneKey);
    state.cards.infoTab.clear();
}

void askForCards(const std::function<void()>& send, std::function<void()> then) {
    askServer(NetPacketID::kUpdateCardID, send, [then = std::move(then)](BuffPacket&) { then(); });
}

// --- Counts, prices and rewards

int64_t drawsLeft() {
    return std::max<int64_t>(0, FunctionConfig::getRemainCount(GEnum::EFunctionConfig::XunLongDuoBaoWorld));
}
int64_t freeChangesLeft() {
    return std::max<int64_t>(0, FunctionConfig::getRemainCount(GEnum::EFunctionConfig::XunLongDuoBaoWorld_ZhuanYun));
}

int64_t priceOfChange(std::optional<size_t> drawOfBatch) {
    constexpr int64_t FIRST = 10, STEP = 5;
    const auto& ofBatch = state.luck.infoTab;
    const int64_t changes = !drawOfBatch ? state.luck.count : *drawOfBatch < ofBatch.size() ? ofBatch[*drawOfBatch] : 0;
    return FIRST + STEP * changes;
}

// A tenth more for each level; half a point is a whole one.
Reward rewardOf(int64_t dragons, int64_t level) {
    constexpr int64_t TENTHS = 10;
    auto grown = [&](int64_t amount) { return (amount * (level - 1 + TENTHS) + TENTHS / 2) / TENTHS; };
    const Reward& reward = REWARDS.at(static_cast<size_t>(dragons));
    return {grown(reward.gold), grown(reward.points), reward.experience};
}
Reward rewardOf(int64_t dragons) { return rewardOf(dragons, playerInfo::getEnterExpLevel()); }

// --- Readers

void receiveUpdateCard(BuffPacket& packet) {
    CardTable::Cards drawn{};
    for (int64_t& card : drawn)
        card = packet.ReadUInt8();
    CardData cards{.infoTab = readList(packet, readDragons)};
    if (std::ranges::all_of(drawn, [](int64_t card) { return card < CardTable::FACES; }))
        cards.drawn = drawn; // otherwise none waits
    state.cards = std::move(cards);
    wFindDragonScene::updateLabels(); // what waits can be opened, also after the day's last draw
}

void receiveChangeLuckUseTimes(BuffPacket& packet) {
    ChangeLuckData luck{.count = packet.ReadUInt8()};
    luck.infoTab = readList(packet, [](BuffPacket& one) { return one.ReadUInt8(); });
    state.luck = std::move(luck);
}

void receiveEnterPoint(BuffPacket& packet) {
    playerInfo::setEnterPoint(packet.ReadUInt16());
    wFindDragonScene::updateLabels();
}
void receiveEnterExp(BuffPacket& packet) {
    playerInfo::setEnterExp(packet.ReadUInt32());
    wFindDragonScene::updateLabels();
}
void receiveEnterLevel(BuffPacket& packet) {
    playerInfo::setEnterExpLevel(packet.ReadUInt8());
    wFindDragonScene::updateLabels();
}

} // namespace wFindDragonData
