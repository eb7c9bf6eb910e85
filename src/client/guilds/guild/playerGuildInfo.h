// The player's own guild and who is what in it. The record comes with each entering of the city; the members follow
// with allGuildsInfo. events() tells of each detail that arrives, and while the guild scene is open of each record too:
// Event_PlayerGuildInfo.
#pragma once

#include "client/guilds/guild/allGuildsInfo.h"

#include <optional>

namespace playerGuildInfo {

struct PlayerGuild {
    int64_t id = 0; // 0: the player has none
    std::string name;
    bool bGuildWar = false;                                // signed up for the guild war
    int64_t hollyFoodTime = 0, bossLev1 = 0, bossLev2 = 0; // that no screen shows
    int64_t bossTime1 = 7, bossTime2 = 7; // the days of the guild boss, 0 to 6 from Monday on; others: not chosen yet
    int64_t inviteTime = 0;               // when it last called for members, on the server's clock
};

void requestPlayerGuildInfo();
void receivePlayerGuildInfo(BuffPacket& packet);
void setPlayerGuildMemberInfo(std::shared_ptr<GuildDetail> detail);

EventBus& events();
constexpr const char* NewDetail = "NewDetail"; // the members, the level and all else that getPlayerGuildDetail() has

// --- The record
PlayerGuild& getPlayerGuildInfo(); // an empty one before the server has said
inline int64_t getPlayerGuildID() { return getPlayerGuildInfo().id; }
inline bool hasGuild() { return getPlayerGuildID() != 0; }
inline const std::string& getPlayerGuildName() { return getPlayerGuildInfo().name; }
inline bool getPlayerGuildWar() { return getPlayerGuildInfo().bGuildWar; }
inline int64_t getPlayerGuildBossTime1() { return getPlayerGuildInfo().bossTime1; }
inline int64_t getPlayerGuildBossTime2() { return getPlayerGuildInfo().bossTime2; }
inline void setPlayerGuildBossTime1(int64_t day) { getPlayerGuildInfo().bossTime1 = day; }
inline void setPlayerGuildBossTime2(int64_t day) { getPlayerGuildInfo().bossTime2 = day; }

// --- The guild in detail; nothing of it is known until its members have arrived
const GuildDetail& getPlayerGuildDetail();
std::optional<int64_t> getPlayerGuildLevel();
inline int64_t getPlayerGuildRank() { return getPlayerGuildDetail().guildRank; }
inline const std::string& getPlayerGuildInfo1() { return getPlayerGuildDetail().info1; }
inline const std::string& getPlayerGuildInfo2() { return getPlayerGuildDetail().info2; }
inline int64_t getPlayerGuildExp() { return getPlayerGuildDetail().guildExp; }
inline int64_t getPlayerGuildMaxExp() { return getPlayerGuildDetail().maxExp(); }
inline int64_t getPlayerGuildChairmanID() { return getPlayerGuildDetail().chairmanId; }
inline int64_t getPlayerGuildMemberCount() { return std::ssize(getPlayerGuildDetail().members); }
inline const GuildMember& getPlayerGuildMemberInfo(int64_t position) { // from 1 on
    return getPlayerGuildDetail().members.at(position - 1);
}
inline int64_t getPlayerGuildCoChairmanCount() { return std::ssize(getPlayerGuildDetail().coChairmans); }
inline int64_t getPlayerGuildCoChairmanIDByIndex(int64_t position) {
    return getPlayerGuildDetail().coChairmans.at(position - 1);
}
std::vector<GuildMember> getPlayerGuildCoChairmanInfoList(); // in the order of the members

inline bool isMemberChairman(int64_t playerId) { return getPlayerGuildDetail().isChairman(playerId); }
inline bool isMemberCoChairman(int64_t playerId) { return getPlayerGuildDetail().isCoChairman(playerId); }
bool isPlayerChairman();
bool isPlayerCoChairman();

// --- What the player has just asked for and the server doesn't answer; the next detail tells how it really is
void deleteMember(int64_t index);
void addCoChairman(int64_t playerId);
void deleteCoChairmanByMemberID(int64_t playerId);
void setPlayerGuildTexts(const std::string& bulletin, const std::string& introduction);

} // namespace playerGuildInfo
