// The guilds that meet the player's in war, and how far the season of the war between servers is. It begins anew with
// each login and goes on by itself: the sign-up, a weed-out with one session after the other, the bracket.
#pragma once

#include "localserver/answers.h"

#include <array>

namespace localserver {

struct WarGuild {
    int64_t server;
    const char* serverName;
    int64_t id;
    const char* name;
    int64_t level, members;
    int64_t today, week; // what its members have given
};
inline constexpr std::array<WarGuild, 15> RIVAL_GUILDS{{{1, "Gunung Ledang", 301, "Harimau Gunung", 9, 28, 1840, 12460},
                                                        {5, "Bukit Bendera", 512, "Panji Merah", 9, 27, 1620, 11980},
                                                        {2, "Tasik Chini", 204, "Naga Tasik", 8, 27, 1510, 10240},
                                                        {6, "Rimba Belum", 608, "Gajah Putih", 8, 25, 1380, 9870},
                                                        {3, "Pulau Tioman", 311, "Lanun Timur", 7, 26, 1300, 9120},
                                                        {1, "Gunung Ledang", 307, "Puteri Gunung", 7, 24, 1190, 8640},
                                                        {5, "Bukit Bendera", 520, "Kilat Utara", 6, 22, 1010, 7900},
                                                        {4, "Kota Melaka", 2, "Naga Selatan", 7, 26, 980, 7310},
                                                        {2, "Tasik Chini", 219, "Teratai", 5, 19, 870, 6480},
                                                        {6, "Rimba Belum", 615, "Rajawali", 5, 23, 810, 5920},
                                                        {3, "Pulau Tioman", 330, "Ombak Timur", 4, 18, 640, 4770},
                                                        {4, "Kota Melaka", 4, "Harimau Malaya", 5, 21, 590, 4160},
                                                        {1, "Gunung Ledang", 344, "Kabus Pagi", 3, 16, 420, 3050},
                                                        {5, "Bukit Bendera", 541, "Bunga Tanjung", 3, 17, 380, 2640},
                                                        {2, "Tasik Chini", 250, "Perahu Kecil", 2, 12, 210, 1480}}};
inline const WarGuild& BRACKET_ENEMY = RIVAL_GUILDS[1]; // whom the player's guild meets first in the bracket

struct GuildWarSeason {
    int64_t status = 1; // as guildGVGWarData counts them
    bool isSignedUp = false;
    size_t sessions = 0; // of the weed-out that are over
    int64_t challengesLeft = 5, stars = 18;
    std::vector<int64_t> enemyStars; // that each member of the enemy guild still holds
    int64_t enemy = 0;               // that guild
};
inline GuildWarSeason season;
Replies startingSeason();
Replies nextStep(); // of the season, and what the player hears of it

struct StarEnemy {
    int64_t guild = 0; // 0: nobody, or not yet
    int64_t server = 0;
    std::string serverName;
};
StarEnemy starEnemy(); // whose members the player can challenge now, in the bracket between servers

struct GuildPerson;
struct Party;
Party partyOf(const GuildPerson& player);         // with whom he fights
Replies weedOutFight(const std::string& fightId); // its replay

} // namespace localserver
