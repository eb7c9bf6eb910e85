// Instances: the way in, their battles, what they bring, and sweeps.
#include "base/common/GEnum.h"
#include "base/net/NetPacketID.h"
#include "client/instance/instanceData.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/household.h"
#include "localserver/answers/player.h"

#include <cstdlib>

namespace localserver {

using namespace NetPacketID;
using instanceData::InstanceRecord;

namespace {

constexpr int64_t STAMINA = 5;
int64_t entered = 0;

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

int64_t lootOf(const InstanceRecord& instance) { return std::atoll(instance.dropid.c_str()); }

Reply rewardOf(const InstanceRecord& instance) { return battleRewards({.exp = instance.getExp / 2, .soul = 4}); }

Reply settlementOf(const InstanceRecord& instance) {
    return Reply(kInstanceSettlement).u32(instance.getExp).u32(12).u32(instance.getSee).u8(4).u8(3).u8(3);
}

// Experience for each hero of the team, and the levels that it makes.
void teach(int64_t experience, Replies& all) {
    const AmountsById& needed = commonData::levelExpData();
    for (auto& [id, hero] : household.heroes) {
        if (!hero.isInTeam)
            continue;
        hero.exp += experience;
        while (hero.exp >= hero.maxExp) {
            hero.exp -= hero.maxExp;
            auto next = needed.find(++hero.level);
            hero.maxExp = next == needed.end() ? hero.maxExp * 2 : next->second;
        }
        all.push_back(Reply(kUpdatePlayerLevelID).u16(id).u32(hero.exp).u16(hero.level).u32(hero.maxExp));
    }
}

// What a pass brings besides the messages that the client shows.
void reward(const InstanceRecord& instance, Replies& all) {
    purse.gold += instance.getMoney;
    household.give(lootOf(instance));
    for (Reply& change : household.tell())
        all.push_back(std::move(change));
    int64_t& last = instance.type == GEnum::EInstanceType::Instance ? progress.normal : progress.heroic;
    last = std::max(last, instance.instanceID);
    all.push_back(Reply(kUpdateClientCopyProgressID).i16(progress.normal).i16(progress.heroic));
    teach(instance.getExp, all);
}

} // namespace

static const Prepared entering(kEnterCopySceneID, [](BuffPacket& request) {
    entered = request.ReadUInt16();
    isInCity = false;
    purse.stamina -= STAMINA;
    return household.tell(Reply(kEnterCopySceneID).u16(entered));
});

static const Prepared meeting(kIntoBattleID, [](BuffPacket& request) {
    const InstanceRecord* instance = instanceData::getInstanceInfo(entered);
    const auto groups = instance ? groupsOf(*instance) : std::vector<Party>{};
    const auto group = static_cast<size_t>(request.ReadUInt8());
    if (group >= groups.size())
        return Replies{};
    FightData battle = fought(ownParty(), groups[group]);
    Replies all{battleRecord(battle), rewardOf(*instance)};
    if (battle.fightResult != 0 || group + 1 < groups.size())
        return all;
    all.push_back(settlementOf(*instance));
    all.push_back(Reply(kOpenCopyChestID).u32(instance->getMoney).u32(0).u32(1).u32(lootOf(*instance)));
    reward(*instance, all);
    return all;
});

// Nobody watches its battles; its messages say one thing more: the bonus that runs.
static const Prepared sweep(kSweepCopySceneID, [](BuffPacket& request) {
    const InstanceRecord* instance = instanceData::getInstanceInfo(request.ReadUInt16());
    if (!instance)
        return Replies{};
    constexpr int64_t BONUS = 0;
    purse.stamina -= STAMINA;
    Replies all;
    for (size_t i = 0; i < groupsOf(*instance).size(); ++i)
        all.push_back(rewardOf(*instance).u8(BONUS));
    reward(*instance, all);
    all.push_back(settlementOf(*instance).u8(BONUS));
    all.push_back(Reply(kOpenCopyChestID).u32(instance->getMoney).u32(0).u32(lootOf(*instance)).u8(BONUS));
    return all;
});

} // namespace localserver
