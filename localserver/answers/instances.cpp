// Instances: the way in, their battles, what they bring, and sweeps.
#include "base/common/GEnum.h"
#include "base/staticData/growthTables.h"
#include "base/staticData/itemTables.h"
#include "client/journeys/instance/instanceData.h"
#include "client/journeys/instance/packetIds.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/guildActivities.h"
#include "localserver/answers/heroicInstances.h"
#include "localserver/answers/household.h"
#include "localserver/answers/mail.h"
#include "localserver/answers/player.h"
#include "localserver/answers/quests.h"
#include "localserver/answers/worldShrine.h"

#include <optional>
#include <random>

namespace localserver {

using namespace NetPacketID;
using instanceData::InstanceRecord;

namespace {

constexpr int64_t STAMINA = 5, SOUL = 40;
int64_t entered = 0;

// As the table has it, with what the shrines of the guild and of the world add.
std::optional<InstanceRecord> blessed(int64_t id) {
    const InstanceRecord* told = instanceData::getInstanceInfo(id);
    if (!told)
        return std::nullopt;
    InstanceRecord instance = *told;
    if (guildWorld.ownGuild())
        instance.getMoney += instance.getMoney * guildActivities.shrine.level / 10;
    if (const auto* level = commonData::getWorldSacrificeInfo(worldShrine.level))
        instance.getExp += instance.getExp * level->addExpExtra / 100;
    return instance;
}

// Who waits in each group; the table writes "<place,monster><place,monster>".
std::vector<Party> groupsOf(const InstanceRecord& instance) {
    std::vector<Party> groups;
    for (const std::string* lineup : {&instance.positionInfo1, &instance.positionInfo2, &instance.positionInfo3}) {
        if (lineup->empty())
            continue;
        Party group{.name = instance.subName, .fighters = std::vector<int64_t>(9)};
        for (size_t at = lineup->find('<'); at != std::string::npos; at = lineup->find('<', at + 1))
            group.fighters.at(std::stoul(lineup->substr(at + 1)) - 1) =
                std::stoll(lineup->substr(lineup->find(',', at) + 1));
        groups.push_back(group);
    }
    return groups;
}

// What a player has found and learned on his way counts for more than his level. So heroes who have come to an instance
// by the story win there, with any luck.
Party adventurers() {
    Party party = ownParty();
    party.level += 30 + 3 * playerLevel();
    return party;
}

// One item each time. The table writes "item,per cent,item,per cent"; the first comes whenever none of the others does.
int64_t lootOf(const InstanceRecord& instance) {
    static std::mt19937 luck{8}; // the same finds in every run
    const auto drops = Split(instance.dropid, ",");
    int64_t left = std::uniform_int_distribution<int64_t>(0, 99)(luck);
    for (size_t i = 2; i + 1 < drops.size(); i += 2)
        if ((left -= std::stoll(drops[i + 1])) < 0)
            return std::stoll(drops[i]);
    return std::stoll(drops.front());
}

Reply rewardOf(const InstanceRecord& instance) { return battleRewards({.exp = instance.getExp / 2, .soul = SOUL}); }

Reply settlementOf(const InstanceRecord& instance) {
    return Reply(kInstanceSettlement).u32(instance.getExp).u32(12).u32(instance.getSee).u8(4).u8(3).u8(3);
}

int64_t priceOf(int64_t templeId) { // what a merchant pays
    const auto good = commonData::getGoodTempInfo(templeId);
    return good ? good->price * 3 / 10 : 0;
}

// What a pass brings besides the messages that the client shows.
void reward(const InstanceRecord& instance, int64_t loot, Replies& all, bool sellsLoot = false) {
    purse.gold += instance.getMoney;
    purse.experience += instance.getSee;
    purse.soul += SOUL * static_cast<int64_t>(groupsOf(instance).size());
    if (sellsLoot)
        purse.gold += priceOf(loot);
    else
        hand(loot);
    all.add(household.tell());
    const bool heroic = instance.type == GEnum::EInstanceType::HoreIndstance;
    if (heroic)
        passHeroically(instance.instanceID);
    int64_t& last = heroic ? progress.heroic : progress.normal;
    last = std::max(last, instance.instanceID);
    all.push_back(Reply(kUpdateClientCopyProgressID).i16(progress.normal).i16(progress.heroic));
    all.add(household.teach(instance.getExp));
}

} // namespace

static const Prepared entering(kEnterCopySceneID, [](BuffPacket& request) {
    const int64_t wanted = request.ReadUInt16();
    if (!pay(purse.stamina, STAMINA))
        return household.tell(Reply(kEnterCopySceneID).u16(0));
    entered = wanted;
    isInCity = false;
    return household.tell(Reply(kEnterCopySceneID).u16(entered));
});

static const Prepared meeting(kIntoBattleID, [](BuffPacket& request) {
    const auto instance = blessed(entered);
    const auto groups = instance ? groupsOf(*instance) : std::vector<Party>{};
    const auto group = static_cast<size_t>(request.ReadUInt8());
    if (group >= groups.size())
        return Replies{};
    FightData battle = fought(adventurers(), groups[group]);
    if (battle.fightResult != 0)
        return Replies{battleRecord(battle), battleRewards({})};
    Replies all{battleRecord(battle), rewardOf(*instance)};
    all.add(questsIn(entered, static_cast<int64_t>(group) + 1, static_cast<int64_t>(groups.size())));
    if (group + 1 < groups.size())
        return all;
    all.push_back(settlementOf(*instance));
    const int64_t loot = lootOf(*instance);
    all.push_back(Reply(kOpenCopyChestID).u32(instance->getMoney).u32(0).u32(1).u32(loot));
    reward(*instance, loot, all);
    return all;
});

// Nobody watches its battles; its messages say one thing more: the bonus that runs.
static const Prepared sweep(kSweepCopySceneID, [](BuffPacket& request) {
    auto instance = blessed(request.ReadUInt16());
    const bool sellsLoot = request.ReadUInt8() == 1;
    if (!instance || !pay(purse.stamina, STAMINA))
        return Replies{};
    constexpr int64_t BONUS = 0;
    const int64_t groups = std::ssize(groupsOf(*instance)), expOfEach = instance->getExp / 2 / groups;
    Replies all(static_cast<size_t>(groups), battleRewards({.exp = expOfEach, .soul = SOUL}).u8(BONUS));
    const int64_t loot = lootOf(*instance);
    reward(*instance, loot, all, sellsLoot);
    instance->getExp -= groups * expOfEach; // those have been listed
    all.push_back(settlementOf(*instance).u8(BONUS));
    Reply chest(kOpenCopyChestID);
    chest.u32(instance->getMoney).u32(0);
    if (instance->type == GEnum::EInstanceType::HoreIndstance)
        chest.u32(1); // it counts its items
    all.push_back(chest.u32(loot).u8(BONUS));
    all.add(questsIn(instance->instanceID, 1, 1));
    return all;
});

} // namespace localserver
