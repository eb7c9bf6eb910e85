#include "localserver/answers/battle.h"

#include "base/staticData/commonData.h"
#include "client/battle/embattle/packetIds.h"
#include "client/battle/fight/packetIds.h"
#include "localserver/answers/growth.h"
#include "localserver/answers/pets.h"
#include "localserver/answers/timedEvents.h"

#include <algorithm>
#include <array>
#include <random>
#include <utility>

namespace localserver {

using namespace NetPacketID;

// --- On the wire

Reply battleRecord(const FightData& data, int64_t packetId) {
    Reply reply(packetId);
    auto list = [&](const auto& all, auto write) {
        reply.u8(static_cast<int64_t>(all.size()));
        for (const auto& one : all)
            write(one);
    };
    auto buff = [&](const FightBuff& one) { reply.u8(one.targetPos - 1).u8(one.buffType); };
    reply.text(data.leftObjectName).text(data.rightObjectName).u8(data.headInfo ? 1 : 0);
    if (const auto& head = data.headInfo)
        reply.u64(7, head->leftId)
            .u64(7, head->rightId)
            .u16(head->leftTemplateId)
            .u16(head->rightTemplateId)
            .u32(head->leftFistAttackValue)
            .u32(head->rightFistAttackValue)
            .u16(head->leftLevel)
            .u16(head->rightLevel);
    reply.u16(data.fightMap);
    list(data.fighters, [&](const FightObject& one) {
        reply.u8(one.pos - 1).u8(one.objectType).u16(one.templateId).u16(one.level);
        reply.u32(one.hpMax).u32(one.hp).u16(one.mp).u16(one.skillId).text(one.name);
    });
    list(data.pets, [&](const FightPetObject& one) {
        reply.u8(one.pos - 1).u16(one.templateId).u16(one.level).u16(one.skillId).text(one.name);
    });
    list(data.actions, [&](const FightAction& one) {
        reply.u8(one.pos - 1).u16(one.morale).u16(one.attackType);
        list(one.targets, [&](const FightTarget& target) {
            reply.u8(target.pos - 1).u8(target.mask).u32(target.subtractHp).u32(target.leftHp).u16(target.morale);
        });
        reply.u32(one.hurtBackHp).u32(one.leftHp);
        list(one.addedBuffs, buff);
        list(one.removedBuffs, buff);
        list(one.skillBuffs, [&](const FightSkillBuff& effect) {
            reply.u8(effect.style);
            if (effect.targetPos != 0)
                reply.u8(effect.targetPos - 1);
            if (effect.targetPos != 0 || effect.changesOwnHp())
                reply.u32(effect.value);
        });
    });
    return reply.u8(data.fightResult).text(data.battlefieldReportId).u32(data.battlefieldReportTime);
}

Reply battleRewards(const FightResult& result) {
    Reply reply(kFightResultID);
    reply.u32(result.exp).u32(result.soul).u8(static_cast<int64_t>(result.rewardItems.size()));
    for (const FightResult::Item& item : result.rewardItems)
        reply.u32(item.id).u8(item.count);
    return reply;
}

// --- How it goes

namespace {

constexpr int64_t PLACES = 9;

struct Man {
    FightObject object;
    int64_t place = 0; // 0: not on the field
    int64_t hp = 0, morale = 0;
    int64_t might = 100;
    bool isStunned = false;

    bool stands() const { return place != 0 && hp > 0; }
    bool isRight() const { return isOnRight(object.pos); }
};

class Fight {
  public:
    Fight(const Party& left, const Party& right)
        : isByColumns_{left.isPlayers, right.isPlayers} {
        data_.leftObjectName = left.name;
        data_.rightObjectName = right.name;
        enter(left, 0);
        enter(right, LEFT_SUBSTITUTE);
    }

    FightData record() {
        constexpr int ROUNDS = 30;
        constexpr size_t MOST_ACTIONS = 240; // of 255, with room for those that follow one
        for (int round = 0; round < ROUNDS && !isOver() && data_.actions.size() < MOST_ACTIONS; ++round) {
            for (const FightPetObject& pet : data_.pets)
                if (round % 2 == 1 && !isOver())
                    castBy(pet);
            for (int64_t step = 0; step < PLACES; ++step) // by turns
                for (int64_t side : {0, 1}) {
                    const int64_t place = isByColumns_[side] ? step % 3 * 3 + step / 3 : step;
                    if (Man* man = standingAt(1 + place + side * LEFT_SUBSTITUTE); man && !isOver())
                        act(*man);
                }
        }
        data_.fightResult = hasAnybody(true) ? 1 : 0;
        data_.battlefieldReportId = "laporan-1";
        return data_;
    }

  private:
    static FightObject objectOf(int64_t id, int64_t pos, const Party& party) {
        FightObject object{.pos = pos, .templateId = id, .level = party.level, .mp = 50};
        if (const auto* hero = commonData::getRoleInfo(id)) {
            object.hpMax = (500 + 60 * party.level) * party.might / 100;
            const bool isMain = hero->isAppear == 0;
            const int64_t awakened = isMain && party.isPlayers ? soulSkill(*hero) : 0;
            object.skillId = awakened != 0 ? awakened : hero->skillId;
            object.name = isMain ? party.name : "";
        } else if (const auto* monster = commonData::getMonsterInfoByID(id)) {
            object.objectType = 1;
            object.hpMax = party.maxHp > 0 ? party.maxHp : monster->hp;
            object.level = monster->level;
            object.skillId = monster->skill;
        }
        object.hp = party.hp > 0 ? party.hp : object.hpMax;
        return object;
    }

    void enter(const Party& party, int64_t offset) {
        for (size_t i = 0; i < party.fighters.size(); ++i)
            if (party.fighters[i] != 0)
                add(objectOf(party.fighters[i], offset + static_cast<int64_t>(i) + 1, party), party, true);
        if (party.substitute != 0)
            add(objectOf(party.substitute, offset + LEFT_SUBSTITUTE, party), party, false);
        if (const auto* pet = commonData::getPetCsvDataById(party.pet))
            data_.pets.push_back({offset == 0 ? RIGHT_SUBSTITUTE + 1 : FIRST_RIGHT_PET + 1, party.pet, party.petLevel,
                                  pet->skillId, pet->name});
    }
    void add(FightObject object, const Party& party, bool isOnField) {
        men_.push_back({object, isOnField ? object.pos : 0, object.hp, object.mp, party.might});
        if (const Hero* hero = party.isPlayers ? recordOf(household.heroes, object.templateId) : nullptr)
            object.level = hero->level; // not the one that he fights like
        data_.fighters.push_back(object);
    }

    Man* standingAt(int64_t place) {
        auto found =
            std::find_if(men_.begin(), men_.end(), [&](const Man& man) { return man.place == place && man.stands(); });
        return found == men_.end() ? nullptr : &*found;
    }
    bool hasAnybody(bool isRight) const {
        return std::any_of(men_.begin(), men_.end(),
                           [&](const Man& man) { return man.stands() && man.isRight() == isRight; });
    }
    bool isOver() const { return !hasAnybody(true) || !hasAnybody(false); }
    int64_t chance(int64_t percent) { return std::uniform_int_distribution<int64_t>(0, 99)(random_) < percent; }

    // Whom one of that side can reach: those in front, from his own row on.
    std::vector<Man*> enemies(bool isRight, int64_t ownPlace, size_t most) {
        std::vector<Man*> all;
        for (int64_t column = 0; column < 3; ++column)
            for (int64_t row = 0; row < 3 && all.size() < most; ++row) {
                int64_t place = (row + (ownPlace - 1) % 10 / 3) % 3 * 3 + column + 1;
                if (Man* man = standingAt(isRight ? place : place + LEFT_SUBSTITUTE))
                    all.push_back(man);
            }
        return all;
    }

    FightTarget hit(Man& target, int64_t force, bool isSkill) {
        FightTarget blow{.pos = target.place, .mask = 1};
        if (!isSkill)
            blow.mask = chance(10) ? 0 : chance(14) ? 4 : chance(16) ? 2 : 1;
        int64_t percent = std::uniform_int_distribution<int64_t>(80, 120)(random_);
        blow.subtractHp = blow.hasDodged() ? 0
                                           : force * percent /
                                                 (blow.hasBlocked()   ? 200
                                                  : blow.isCritical() ? 60
                                                                      : 100);
        target.hp = std::max<int64_t>(0, target.hp - blow.subtractHp);
        target.morale = std::min<int64_t>(100, target.morale + 10);
        blow.leftHp = target.hp;
        blow.morale = target.morale;
        return blow;
    }

    void act(Man& man) {
        if (std::exchange(man.isStunned, false))
            return;
        const bool isSkill = man.morale >= 100 && man.object.skillId != 0;
        const int64_t force = (90 + 16 * man.object.level) * man.might / 100 * (isSkill ? 3 : 2) / 2;
        FightAction action{.pos = man.place, .attackType = isSkill ? man.object.skillId : 0};
        for (Man* target : enemies(man.isRight(), man.place, isSkill ? 3 : 1)) {
            action.targets.push_back(hit(*target, force, isSkill));
            if (isSkill && target->stands() && chance(30)) {
                target->isStunned = true;
                action.addedBuffs.push_back({target->place, FightBuff::STUN});
                stunned_.push_back(target->place);
            }
        }
        const FightTarget& first = action.targets.front();
        if (first.hasBlocked() && first.leftHp > 0)
            man.hp = std::max<int64_t>(1, man.hp - force / 3);
        if (auto was = std::find(stunned_.begin(), stunned_.end(), man.place); was != stunned_.end()) {
            stunned_.erase(was);
            action.removedBuffs.push_back({man.place, FightBuff::STUN});
        }
        man.morale = isSkill ? 0 : std::min<int64_t>(100, man.morale + 25);
        action.morale = man.morale;
        action.leftHp = man.hp;
        tell(action);
    }

    void castBy(const FightPetObject& pet) {
        FightAction action{.pos = pet.pos, .attackType = pet.skillId};
        for (Man* target : enemies(isOnRight(pet.pos), 1, 3))
            action.targets.push_back(hit(*target, target->object.hpMax / 8, true));
        tell(action);
    }

    // Where somebody has fallen, the substitute comes in.
    void tell(const FightAction& action) {
        data_.actions.push_back(action);
        for (const FightTarget& target : action.targets) {
            if (target.leftHp > 0)
                continue;
            auto next = std::find_if(men_.begin(), men_.end(), [&](const Man& man) {
                return man.place == 0 && man.isRight() == isOnRight(target.pos);
            });
            if (next == men_.end())
                continue;
            next->place = target.pos;
            data_.actions.push_back({.pos = next->object.pos, .targets = {{.pos = target.pos}}});
        }
    }

    const std::array<bool, 2> isByColumns_; // as the player's formation is numbered; a team's goes by rows
    FightData data_;
    std::vector<Man> men_;
    std::vector<int64_t> stunned_; // their places, until they act again
    std::mt19937 random_{luckChanges ? std::random_device{}() : 14};
};

} // namespace

FightData watched(const Party& left, const Party& right) { return Fight(left, right).record(); }

FightData fought(const Party& left, const Party& right) {
    FightData data = watched(left, right);
    if (left.isPlayers && data.fightResult == 0)
        ++timedEvents.wins;
    return data;
}

// Levels count by themselves. What the player's combat power has beside them counts in percent of that of his level.
static int64_t mightAt(int64_t level) {
    int64_t power = household.combatPower();
    for (auto& [id, hero] : household.heroes)
        if (hero.isInTeam)
            power -= POWER_OF_A_LEVEL * hero.level;
    return 100 + 100 * power / (POWER_OF_A_LEVEL * level);
}

Party ownParty() {
    constexpr int64_t STRONG = 30; // enough for a newcomer who meets the first groups alone
    Party party{.fighters = std::vector<int64_t>(PLACES), .level = STRONG, .isPlayers = true};
    for (auto [place, id] : household.lineup)
        (place < PLACES ? party.fighters[place] : party.substitute) = id;
    for (auto& [id, hero] : household.heroes)
        if (hero.isMain) {
            party.name = hero.name;
            party.level = std::max(party.level, hero.level);
        }
    party.might = mightAt(party.level);
    if (const Pet* pet = stable.follower()) {
        party.pet = pet->tempId;
        party.petLevel = pet->level;
    }
    return party;
}

static const Prepared formation(kMatrixMethodID, [](BuffPacket& request) {
    constexpr int64_t SUBSTITUTE = 9;
    household.lineup.clear();
    for (int64_t left = request.ReadUInt8(); left > 0; --left) {
        const int64_t place = std::min(request.ReadUInt8(), SUBSTITUTE);
        household.lineup[place] = request.ReadUInt16();
    }
    return Replies{}; // the client knows
});

Replies battle(const Party& enemy, const Party& own) {
    FightData data = fought(own, enemy);
    Replies all{battleRecord(data)};
    all.push_back(battleRewards(data.fightResult == 0 ? FightResult{.exp = 320, .soul = 12, .rewardItems = {{6335, 2}}}
                                                      : FightResult{}));
    return all;
}

} // namespace localserver
