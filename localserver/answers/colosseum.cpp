#include "localserver/answers/colosseum.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/staticData/challengeTables.h"
#include "client/contests/abattoir/AbattoirRequestHandler.h"
#include "client/contests/abattoir/packetIds.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/player.h"
#include "localserver/answers/purchases.h"

#include <algorithm>
#include <cstdlib>

namespace localserver {

using namespace NetPacketID;
using GEnum::EFunctionConfig::ColosseumReset;

namespace {

Party championOf(const commonData::ColosseumStage& stage) { // the table writes "<place,monster>"
    const std::string& lineup = stage.zhanDouZhanWei;
    return {.name = stage.name, .fighters = {0, std::atoll(lineup.c_str() + lineup.find(',') + 1)}};
}

Reply foughtToday() {
    Reply reply(kAbattoirFightOverID);
    reply.u8(std::ssize(colosseum.today));
    for (int64_t stage : colosseum.today)
        reply.u16(stage);
    return reply;
}

Replies reward(const commonData::ColosseumStage& stage) {
    colosseum.today.insert(stage.id);
    purse.prestige += stage.shengWang;
    purse.experience += stage.rongYu;
    Replies all{Reply(kAbattoirRewardID).u32(stage.exp).u16(stage.rongYu).u16(stage.shengWang), foughtToday()};
    if (stage.id > colosseum.beaten)
        all.push_back(Reply(kAbattoirFightOverNumID).u16(colosseum.beaten = stage.id));
    all.add(household.teach(stage.exp));
    all.add(household.tell());
    return all;
}

const Prepared fighting(kAbattoirFightID, [](BuffPacket& request) {
    const auto* stage = commonData::getColosseumData(request.ReadUInt16());
    const bool isSweep = request.ReadUInt8() == AbattoirRequestHandler::Sweep;
    if (!stage || colosseum.today.contains(stage->id) || playerLevel() < stage->lvl ||
        stage->id > colosseum.beaten + (isSweep ? 0 : 1))
        return Replies{};
    if (isSweep)
        return reward(*stage);
    const FightData data = fought(ownParty(), championOf(*stage));
    Replies all{battleRecord(data)};
    if (data.fightResult == 0)
        all.add(reward(*stage));
    return all;
});

const Prepared reset(kAbattoirRefreshID, [](BuffPacket&) {
    const int64_t price =
        FunctionConfig::getFunctionCost(GEnum::ESystemPrice::ColosseumResetPrice, 0, colosseum.resets);
    if (colosseum.resets >= commonData::getVipTimesInfo(vip.level, ColosseumReset) || !pay(purse.dragonCoins, price))
        return Replies{};
    ++colosseum.resets;
    colosseum.today.clear();
    Replies all = household.tell();
    all.add(colosseumToday());
    return all;
});

} // namespace

static Colosseum startingColosseum(const PlayerData& player) {
    const auto& stages = commonData::getColosseumAllData();
    // Whom his level lets him meet, he has beaten, but for the last one.
    const auto met =
        std::count_if(stages.begin(), stages.end(), [&](auto& one) { return one.second->lvl <= player.level; });
    return {.beaten = std::max<int64_t>(0, met - 1)};
}

Replies colosseumToday() {
    const int64_t resets = commonData::getVipTimesInfo(vip.level, ColosseumReset) - colosseum.resets;
    return {dailyLimit(ColosseumReset, std::max<int64_t>(0, resets), colosseum.resets), foughtToday()};
}

static const EachLogin afresh([](const PlayerData& player) { colosseum = startingColosseum(player); }, colosseumToday);

} // namespace localserver
