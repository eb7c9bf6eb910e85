// Guilds in detail, their members included, as far as the player has looked at them. The own one is also kept by
// playerGuildInfo; while the guild scene is open, events() tells of each that arrives: Event_GuildMemberInfo with its
// id.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

#include <memory>

using native::BuffPacket;

struct GuildMember {
    int64_t id = 0;
    std::string name;
    int64_t lv = 0;
    int64_t arenaRank = 0;              // from 0 on
    int64_t todayCont = 0, allCont = 0; // contributions
    int64_t lastLoginTime = 0;          // on the server's clock
    bool bOnline = false;
    int64_t index = 0; // where the server lists him, from 1 on
};

struct GuildDetail {
    std::string name;
    int64_t chairmanId = 0;
    std::vector<int64_t> coChairmans;
    int64_t lv = 0;
    int64_t guildExp = 0;  // may be negative
    int64_t guildRank = 0; // from 1 on
    int64_t accumulateExp = 0;
    std::string info1, info2, info3; // bulletin, introduction, and one that nobody reads
    std::vector<GuildMember> members;

    bool isChairman(int64_t playerId) const { return playerId != 0 && playerId == chairmanId; }
    bool isCoChairman(int64_t playerId) const;
    int64_t maxExp() const;      // that fills the level; 0 when nobody knows
    std::string expText() const; // "300/1000", or "300"
};
int64_t guildMemberLimit(int64_t level);

namespace allGuildsInfo {

void requestGuildMemberInfo(int64_t guildId, const std::string& name = ""); // "": the own one
void receiveGuildMemberInfo(BuffPacket& packet);
void memberChanged(); // by the player himself: an answer that is on its way doesn't know yet
void clearData();     // the own guild stays with playerGuildInfo

EventBus& events();

// --- By guild. One that has not been looked at has no name, no members, and only zeros.
const GuildDetail& getGuild(int64_t guildId);
inline const std::string& getGuildName(int64_t guildId) { return getGuild(guildId).name; }
inline int64_t getGuildLevel(int64_t guildId) { return getGuild(guildId).lv; }
inline int64_t getGuildRank(int64_t guildId) { return getGuild(guildId).guildRank; }
inline const std::string& getGuildInfo1(int64_t guildId) { return getGuild(guildId).info1; }
inline const std::string& getGuildInfo2(int64_t guildId) { return getGuild(guildId).info2; }
inline int64_t getGuildExp(int64_t guildId) { return getGuild(guildId).guildExp; }
inline int64_t getGuildMaxExp(int64_t guildId) { return getGuild(guildId).maxExp(); }
inline int64_t getGuildMemberCount(int64_t guildId) { return std::ssize(getGuild(guildId).members); }
inline const GuildMember& getGuildMemberInfo(int64_t guildId, int64_t position) { // from 1 on
    return getGuild(guildId).members.at(position - 1);
}
inline bool isMemberChairman(int64_t guildId, int64_t playerId) { return getGuild(guildId).isChairman(playerId); }
inline bool isMemberCoChairman(int64_t guildId, int64_t playerId) { return getGuild(guildId).isCoChairman(playerId); }

} // namespace allGuildsInfo
