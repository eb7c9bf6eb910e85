// What the server tells of a battle: the record that is replayed, and the rewards.
//
// Positions count from 1: 1 to 9 the left side's places (1 to 3 the upper row; 1, 4 and 7 nearest the enemy) and 10 its
// substitute; 11 to 20 the same on the right side; above 20 the pets, from 30 on those of the right side.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

using native::BuffPacket;

constexpr int64_t LEFT_SUBSTITUTE = 10, RIGHT_SUBSTITUTE = 20;
constexpr int64_t FIRST_RIGHT_PET = 30;
constexpr bool isPet(int64_t position) { return position > RIGHT_SUBSTITUTE; }
constexpr bool isSubstitute(int64_t position) { return position == LEFT_SUBSTITUTE || position == RIGHT_SUBSTITUTE; }
constexpr bool isOnRight(int64_t position) {
    return isPet(position) ? position >= FIRST_RIGHT_PET : position > LEFT_SUBSTITUTE;
}

struct FightHeadInfo {
    int64_t leftId = 0, rightId = 0; // handles of the two players
    int64_t leftTemplateId = 0, rightTemplateId = 0;
    int64_t leftFistAttackValue = 0, rightFistAttackValue = 0;
    int64_t leftLevel = 0, rightLevel = 0;
};

struct FightObject {
    int64_t pos = 0;
    int64_t objectType = 0; // 0: a hero; others: a monster
    int64_t templateId = 0;
    int64_t level = 0;
    int64_t hpMax = 0, hp = 0;
    int64_t mp = 0;      // morale
    int64_t skillId = 0; // 0: none
    std::string name;

    bool isHero() const { return objectType == 0; }
};

struct FightPetObject {
    int64_t pos = 0;
    int64_t templateId = 0;
    int64_t level = 0;
    int64_t skillId = 0;
    std::string name;
};

struct FightTarget {
    int64_t pos = 0;
    int64_t mask = 0; // how it was hit
    int64_t subtractHp = 0, leftHp = 0;
    int64_t morale = 0;

    bool hasDodged() const { return mask == 0; }
    bool hasBlocked() const { return (mask & 4) != 0; }
    bool isCritical() const { return !hasBlocked() && (mask & 2) != 0; }
};

struct FightBuff {
    static constexpr int64_t STUN = 108;
    int64_t targetPos = 0;
    int64_t buffType = 0; // a skill, whose resource is the lasting effect
};

struct FightSkillBuff {                              // what else a skill did
    static constexpr int64_t HP = 117, MORALE = 121; // of somebody; other styles are about the actor
    int64_t style = 0;                               // also its animation
    int64_t targetPos = 0;
    int64_t value = 0; // afterwards

    bool changesOwnHp() const { return style == 111 || style == 113; }
};

struct FightAction {
    int64_t pos = 0;        // who acts; a substitute's own position: it comes onto the field
    int64_t morale = 0;     // afterwards
    int64_t attackType = 0; // 0: a plain attack; others: the skill
    std::vector<FightTarget> targets;
    int64_t hurtBackHp = 0;
    int64_t leftHp = 0; // his own HP after a counter-blow
    std::vector<FightBuff> addedBuffs, removedBuffs;
    std::vector<FightSkillBuff> skillBuffs;
};

struct FightData {
    std::string leftObjectName, rightObjectName;
    std::optional<FightHeadInfo> headInfo;
    int64_t fightMap = 0;
    std::vector<FightObject> fighters;
    std::vector<FightPetObject> pets;
    std::vector<FightAction> actions; // in the order in which they are played
    int64_t fightResult = 0;          // 0: the left side won
    std::string battlefieldReportId;
    int64_t battlefieldReportTime = 0;
};

struct FightResult {
    struct Item {
        int64_t id = 0, count = 0;
    };
    int64_t exp = 0, soul = 0;
    std::vector<Item> rewardItems;
};

// A record that contradicts itself (two fighters in one place, an action of nobody) fails like one that is too short.
FightData initFightData(BuffPacket& packet);
FightResult initFightResult(BuffPacket& packet);

// The souls won on one way through an instance.
namespace FightResultData {
int64_t getTotalSoul();
void setTotalSoul(int64_t soul);
} // namespace FightResultData
