// The bosses whom many fight together: one after the other comes, is beaten by the others within some minutes, sooner
// with the player's help, and leaves those who have hurt him an award. Each login begins with the first one.
#pragma once

#include "localserver/answers.h"

#include <string>

namespace localserver {

constexpr int64_t FIRST_BOSS = 105, GUILD_BOSS = 107;

struct Raider {
    int64_t id = 0;
    std::string name;
    int64_t level = 20, role = 1501;
    int64_t damage = 0;
    bool isFighting = false;
};

struct BossFight {
    int64_t boss = FIRST_BOSS;
    int64_t start = 0, end = 0; // end: 0 until he has fallen
    int64_t hp = 0, maxHp = 0;
    std::vector<Raider> raiders;                 // the others
    bool isAnnounced = false, isWatched = false; // the player has heard of him; is there
    int64_t damage = 0, gold = 0, prestige = 0;  // the player's, and what he has won by it
    int64_t revives = 0, inspiration = 0;
};
inline BossFight bossFight;
BossFight startingBossFight(int64_t boss);

Replies bossMoment(); // somebody strikes, and who has struck is thrown back
Replies bossEnd(const std::string& killer = "");
Replies takeBossAward(int64_t kind); // of GEnum::EAwardList

} // namespace localserver
