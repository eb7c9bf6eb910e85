#include "localserver/answers/dragonCards.h"

#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/world/worldFindDragon/packetIds.h"
#include "client/world/worldFindDragon/wFindDragonData.h"
#include "localserver/answers/player.h"

#include <algorithm>
#include <random>

namespace localserver {

using namespace NetPacketID;

namespace {

using Draw = DragonCards::Draw;

std::mt19937 random{11}; // the same cards in every run

int64_t dragonsIn(const Draw& draw) { return std::ranges::count(draw.cards, CardTable::DRAGON); }

void deal(Draw& draw) { // but for its dragons
    constexpr int64_t DRAGONS_IN_TEN = 3;
    for (int64_t& card : draw.cards)
        if (card != CardTable::DRAGON)
            card = std::uniform_int_distribution(0, 9)(random) < DRAGONS_IN_TEN
                       ? CardTable::DRAGON
                       : std::uniform_int_distribution<int64_t>(1, CardTable::FACES - 1)(random);
}

Draw newDraw() {
    Draw draw;
    draw.cards.fill(1);
    deal(draw);
    --dragonCards.draws;
    ++dragonCards.drawn;
    return draw;
}

// How often luck was changed, then the cards: they come last.
Replies table() {
    const auto& single = dragonCards.single;
    const auto& batch = dragonCards.batch;
    Reply luck(kChangeLuckUseTimesID), cards(kUpdateCardID);
    luck.u8(single ? single->changes : 0).u8(std::ssize(batch));
    for (size_t column = 0; column < CardTable::COLUMNS; ++column)
        cards.u8(single ? single->cards[column] : CardTable::FACES);
    cards.u8(std::ssize(batch));
    for (const Draw& draw : batch) {
        luck.u8(draw.changes);
        cards.u8(dragonsIn(draw));
    }
    Replies all = dragonCardsToday();
    all.add(household.tell(luck));
    all.push_back(cards);
    return all;
}

bool payChange(const Draw& draw) {
    constexpr int64_t FIRST = 10, STEP = 5;
    if (dragonCards.changes == 0)
        return pay(purse.dragonCoins, FIRST + STEP * draw.changes);
    --dragonCards.changes;
    ++dragonCards.changed;
    return true;
}

void reward(const Draw& draw) {
    constexpr int64_t HIGHEST = 10, NEXT_LEVEL = 1900;
    int64_t &level = dragonCards.level, &experience = dragonCards.experience;
    const auto reward = wFindDragonData::rewardOf(dragonsIn(draw), level);
    purse.gold += reward.gold;
    purse.advancement += reward.points;
    experience += reward.experience;
    if (experience >= NEXT_LEVEL * level && level < HIGHEST) {
        experience -= NEXT_LEVEL * level;
        ++level;
    }
}

const Prepared looking(kLookCardStatusID, [](BuffPacket&) { return table(); });

const Prepared drawing(kFlipOneTimesID, [](BuffPacket& request) {
    const bool isBatch = request.ReadUInt8() == 1;
    if (isBatch)
        while (dragonCards.draws > 0)
            dragonCards.batch.push_back(newDraw());
    else if (dragonCards.draws > 0 && !dragonCards.single)
        dragonCards.single = newDraw();
    return table();
});

const Prepared changing(kResetOneTimesID, [](BuffPacket& request) {
    const bool isOfBatch = request.ReadUInt8() == 1;
    const auto place = static_cast<size_t>(request.ReadUInt8());
    Draw* draw = nullptr;
    if (isOfBatch && place < dragonCards.batch.size())
        draw = &dragonCards.batch[place];
    else if (!isOfBatch && dragonCards.single)
        draw = &*dragonCards.single;
    if (draw && payChange(*draw)) {
        deal(*draw);
        ++draw->changes;
    }
    return table();
});

const Prepared confirming(kConfirmCardID, [](BuffPacket& request) {
    if (request.ReadUInt8() == 1)
        std::ranges::for_each(std::exchange(dragonCards.batch, {}), reward);
    else if (auto draw = std::exchange(dragonCards.single, {}))
        reward(*draw);
    Replies all = household.tell(Reply(kUpdateEnterExpID).u32(dragonCards.experience));
    all.push_back(Reply(kUpdateEnterLevelID).u8(dragonCards.level));
    return all;
});

} // namespace

Replies dragonCardsToday() {
    using namespace GEnum::EFunctionConfig;
    return {dailyLimit(XunLongDuoBaoWorld, dragonCards.draws, dragonCards.drawn),
            dailyLimit(XunLongDuoBaoWorld_ZhuanYun, dragonCards.changes, dragonCards.changed)};
}

static const EachLogin afresh(
    [](const PlayerData& player) {
        dragonCards = {};
        if (player.level == 1)
            dragonCards.level = dragonCards.experience = 0;
    },
    dragonCardsToday);

} // namespace localserver
