// Battles, for every request to fight:
//
//     const Prepared challenge(kArenaChallengeID, [](BuffPacket&) {
//         return battle({.name = "Awang", .fighters = {1503, 0, 0, 1511, 1512}});
//     });
//
// Who wins is up to the line-ups, their levels, and some luck.
#pragma once

#include "client/battle/fight/FightData.h"
#include "client/battle/fight/packetIds.h"
#include "client/contests/arena/packetIds.h"
#include "localserver/answers.h"

namespace localserver {

inline bool luckChanges = false; // from battle to battle; in a test the same ones always fight alike

struct Party {
    std::string name;
    std::vector<int64_t> fighters; // heroes and monsters for the places 1 to 9, in their order; 0: nobody
    int64_t substitute = 0;
    int64_t pet = 0, petLevel = 1;
    int64_t level = 18;
    int64_t hp = 0, maxHp = 0; // of a monster whom many fight; 0: as the table has it
    int64_t might = 100;       // percent of what their level alone makes of them
    bool isPlayers = false;
};
Party ownParty(); // the player's

// The record and the rewards. A refusal is the feature's own answer.
Replies battle(const Party& enemy, const Party& own = ownParty());

FightData fought(const Party& left, const Party& right);
FightData watched(const Party& left, const Party& right); // the same, but no victory of the player's
Reply battleRecord(const FightData& data, int64_t packetId = NetPacketID::kFightDataID);
Reply battleRewards(const FightResult& result);

} // namespace localserver
