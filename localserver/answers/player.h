// The one player that the prepared answers know.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

constexpr int64_t OWN_PLAYER = 77; // the second half of his id

struct PlayerData {
    std::string nick = "Wira Malam";
    int64_t role = 1502;
    int64_t level = 24;
    int64_t city = 1003;
    int64_t x = 622, y = 752; // on the map, before the people of the city; 0 for who has never been there
    int64_t mainQuest = 1003;
    int64_t instances = 36; // how far he has come: every city is open
    int64_t heroic = 2006;  // and of the heroic ones
    int64_t title = 2;
    int64_t vip = 3;
    int64_t advancement = 30; // points
    int64_t gold = Purse{}.gold;
    int64_t lairRecord = 26; // the highest floor of the dragon lair
};
inline const PlayerData VETERAN_PLAYER{
    .level = 78, .mainQuest = 2012, .vip = 7, .advancement = 2400, .gold = 4'860'000, .lairRecord = 112};
inline const PlayerData NEWCOMER{.level = 1,
                                 .mainQuest = 0,
                                 .instances = 0,
                                 .heroic = 0,
                                 .title = 0,
                                 .vip = 0,
                                 .advancement = 0,
                                 .gold = 500,
                                 .lairRecord = 0};

// What a feature does whenever a player logs in: it starts afresh, then it tells how it stands today. The file of the
// feature holds it; there is no list to edit.
//
//     static const EachLogin afresh([](const PlayerData& player) { eggs = startingEggs(player.level); }, eggsToday);
struct EachLogin {
    explicit EachLogin(void (*start)(const PlayerData& player), std::function<Replies()> today = {});

    void (*start)(const PlayerData& player);
    std::function<Replies()> today;
};

struct Progress { // the last instances that he has passed
    int64_t normal = 0, heroic = 0;
};
inline Progress progress;
inline bool isBack = false;   // from a lost connection: his data begin nothing afresh
inline bool isInCity = true;  // and hears of the others there
inline bool isInHall = false; // of his guild, where only its members are

Reply playerData(const PlayerData& player);
Reply bag(int64_t slots);                                                                  // as if it had so many
Reply wornEquipment(int64_t refiningLevel);                                                // all of it
Reply dailyLimit(int64_t function, int64_t remaining, int64_t used, int64_t cooldown = 0); // of EFunctionConfig
Reply dailyLimit(int64_t function, int64_t used);  // what remains is timesLeft()
int64_t timesLeft(int64_t function, int64_t used); // today, with those that his VIP level adds
int64_t restLeft(int64_t function);                // of its cooldown, unless dragon coins have ended it
Replies loginData(const PlayerData& player);       // all that follows an accepted login, the partner list last

} // namespace localserver
