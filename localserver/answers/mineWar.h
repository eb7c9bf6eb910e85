// The mine war: who holds which mine, what the player's have brought today, and who has fought for them. Each login
// starts it afresh.
#pragma once

#include "client/world/mineWarfare/mineWarData.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/household.h"

namespace localserver {

struct HeldMine {
    mineWarData::Mine mine;
    int64_t owner = 0; // a rival, or the player
    mineWarData::Occupation occupation;
    int64_t paid = 0; // coins of it that the player has
};

struct MineFight {
    mineWarData::Fight row; // its people by the halves of their ids that differ
    FightData record;
};

struct MineWar {
    int64_t slots = 1; // that are open, of two
    int64_t plunders = 5, occupations = 3, plundersBought = 0, occupationsBought = 0;
    std::vector<HeldMine> held;
    std::map<int64_t, int64_t> production; // coins by type
    std::vector<MineFight> fights;         // the latest first
    bool hasCalled = false;                // told the player that he holds none
    int64_t nextAttack = 0;

    HeldMine* find(const mineWarData::Mine& mine);
    int64_t ownCount() const;
};
inline MineWar mineWar;
Replies minesToday();                             // how often he may still fight
Replies attackOn(HeldMine& mine, bool isPlunder); // by a rival, on one of the player's

} // namespace localserver
