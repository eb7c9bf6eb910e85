// The life tree: beasts guard its fruits. Who has called a guardian fights beside it for the rest of the day.
#include "localserver/answers/lifeTree.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "client/hero/lifeTree/lifeTreeData.h"
#include "client/hero/lifeTree/packetIds.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;
using lifeTreeData::FRUITS, lifeTreeData::TOP_LEVEL, lifeTreeData::LEVELS;

namespace {

Party withGuardian(Party party) {
    constexpr int64_t GUARDIAN = 8300;
    if (auto place = std::find(party.fighters.begin(), party.fighters.end(), 0);
        lifeTree.summons > 0 && place != party.fighters.end())
        *place = GUARDIAN;
    return party;
}

Reply treeNow() { return Reply(kLifeTreeLifeTreeLvID).u16(lifeTree.level).u8(lifeTree.summons); }

const Prepared picking(kLifeTreePickID, [](BuffPacket&) {
    static const Party BEASTS{.name = "Penunggu Pohon", .fighters = {3002, 3003, 0, 3005, 0, 0, 3002, 3004}};
    if (lifeTree.fruits == 0)
        return Replies(Reply(kLifeTreePickID).u8(1));
    const FightData data = fought(withGuardian(ownParty()), BEASTS);
    Replies all{battleRecord(data)};
    if (data.fightResult != 0)
        return all;
    all.add(household.teach(lifeTreeData::getLifeTreeExp(lifeTree.level)));
    if (--lifeTree.fruits == 0)
        lifeTree.level = std::min(lifeTree.level + LEVELS, TOP_LEVEL);
    all.add({fruitsToday(), treeNow()});
    return all;
});

const Prepared summoning(kLifeTreeSummonID, [](BuffPacket&) {
    const int64_t picked = FRUITS - lifeTree.fruits;
    if (lifeTree.summons < picked &&
        pay(purse.dragonCoins, FunctionConfig::getFunctionCost(GEnum::ESystemPrice::LifeTreeSummonPrice, 0, picked)))
        ++lifeTree.summons;
    return household.tell(treeNow());
});

} // namespace

static LifeTree startingLifeTree(int64_t playerLevel) {
    constexpr int64_t FAR = 70;
    return {.level = playerLevel < FAR ? lifeTreeData::FIRST_LEVEL : 90};
}

Reply fruitsToday() { return dailyLimit(GEnum::EFunctionConfig::LifeTree, lifeTree.fruits, FRUITS - lifeTree.fruits); }

static const EachLogin afresh([](const PlayerData& player) { lifeTree = startingLifeTree(player.level); }, fruitsToday);

} // namespace localserver
