// The life tree: beasts guard its fruits. The guardians that the player has called fight beside him all day.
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

Party withGuardians(Party party) {
    constexpr int64_t GUARDIAN = 8300;
    int64_t left = lifeTree.summons;
    for (int64_t& place : party.fighters)
        if (place == 0 && left-- > 0)
            place = GUARDIAN;
    return party;
}

Reply treeNow() { return Reply(kLifeTreeLifeTreeLvID).u16(lifeTree.level).u8(lifeTree.summons); }

const Prepared picking(kLifeTreePickID, [](BuffPacket&) {
    static const Party BEASTS{.name = "Penunggu Pohon", .fighters = {3002, 3003, 0, 3005, 0, 0, 3002, 3004}};
    if (lifeTree.fruits == 0)
        return Replies(Reply(kLifeTreePickID).u8(1));
    const FightData data = fought(withGuardians(ownParty()), BEASTS);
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
