#include "client/guilds/guild/allGuildsInfo.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "base/lib/format.h"
#include "base/net/NetdataHandler.h"
#include "base/staticData/commonData.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/guildScene.h"
#include "client/guilds/guild/playerGuildInfo.h"

#include <algorithm>
#include <deque>

bool GuildDetail::isCoChairman(int64_t playerId) const {
    return std::ranges::find(coChairmans, playerId) != coChairmans.end();
}

int64_t GuildDetail::maxExp() const {
    const auto& levels = commonData::guildLevelExp();
    const auto found = levels.find(lv);
    return found == levels.end() ? 0 : found->second;
}

std::string GuildDetail::expText() const {
    return maxExp() > 0 ? format("%d/%d", guildExp, maxExp()) : std::to_string(guildExp);
}

int64_t guildMemberLimit(int64_t level) { return level + 19; }

namespace allGuildsInfo {

namespace {

struct Asked {
    int64_t guildId;
    std::string name;
};
std::deque<Asked> asked; // the oldest first
std::map<int64_t, std::shared_ptr<GuildDetail>> guilds;

const ForgetsPlayer forgets([] {
    asked.clear();
    guilds.clear();
});
const Hears lostConnection(playerInfo::events(), NetdataHandler::Event_Connection_Lost, [] { asked.clear(); });

GuildMember readMember(BuffPacket& packet) {
    return {.id = packet.ReadUInt64(),
            .name = packet.ReadString(),
            .lv = packet.ReadUInt16(),
            .arenaRank = packet.ReadUInt32(),
            .todayCont = packet.ReadUInt32(),
            .allCont = packet.ReadUInt32(),
            .lastLoginTime = packet.ReadUInt32(),
            .bOnline = packet.ReadUInt8() != 0};
}

GuildDetail readGuild(BuffPacket& packet) {
    GuildDetail guild{.name = packet.ReadString(), .chairmanId = packet.ReadUInt64()};
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        guild.coChairmans.push_back(packet.ReadUInt64());
    guild.lv = packet.ReadUInt8();
    guild.guildExp = packet.ReadInt32();
    guild.guildRank = packet.ReadUInt16() + 1;
    guild.accumulateExp = packet.ReadUInt32();
    for (std::string* info : {&guild.info1, &guild.info2, &guild.info3})
        *info = packet.ReadString();
    for (int64_t index = 1, count = packet.ReadUInt8(); index <= count; ++index) {
        guild.members.push_back(readMember(packet));
        guild.members.back().index = index;
    }
    return guild;
}

// An answer names its guild, but doesn't say its id. Answers come in the order of their requests: one that has been
// passed over is lost, as that of a guild that is gone.
std::optional<int64_t> takeAsked(const std::string& answered) {
    const auto found = std::ranges::find(asked, answered, &Asked::name);
    if (found == asked.end())
        return std::nullopt;
    const int64_t guildId = found->guildId;
    asked.erase(asked.begin(), found + 1);
    return guildId;
}

} // namespace

EventBus& events() {
    static EventBus bus;
    return bus;
}

void requestGuildMemberInfo(int64_t guildId, const std::string& name) {
    asked.push_back({guildId, name.empty() ? playerGuildInfo::getPlayerGuildName() : name});
    GuildDataRequestHandler::SendGuildTblPacket(guildId);
}

void receiveGuildMemberInfo(BuffPacket& packet) {
    auto guild = std::make_shared<GuildDetail>(readGuild(packet));
    const std::optional<int64_t> guildId = takeAsked(guild->name);
    if (!guildId)
        return;
    guilds[*guildId] = guild;
    if (*guildId == playerGuildInfo::getPlayerGuildID())
        playerGuildInfo::setPlayerGuildMemberInfo(guild);
    if (guildScene::enterSceneState())
        events().dispatchEvent(Event::Event_GuildMemberInfo, *guildId);
}

void memberChanged() {
    const int64_t own = playerGuildInfo::getPlayerGuildID();
    if (std::ranges::find(asked, own, &Asked::guildId) != asked.end())
        requestGuildMemberInfo(own);
}

void clearData() { guilds.clear(); }

const GuildDetail& getGuild(int64_t guildId) {
    static const GuildDetail UNKNOWN;
    const auto found = guilds.find(guildId);
    return found == guilds.end() ? UNKNOWN : *found->second;
}

} // namespace allGuildsInfo
