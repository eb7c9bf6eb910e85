#include "client/guilds/crossServerGVG/guildGVGWarHandler.h"

#include "base/common/playerInfo.h"
#include "base/kit/askServer.h"
#include "base/net/request.h"
#include "client/guilds/crossServerGVG/guildGVGWarDataPack.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"

using namespace NetPacketID;

namespace guildGVGWarHandler {

namespace {

constexpr int CROSS_SERVER = 1;

template <typename... Fields>
void sendForGuild(int64_t packetId, const Fields&... more) {
    sendTo(CROSS_SERVER, packetId, str(std::to_string(playerInfo::getServerID())),
           u32(playerGuildInfo::getPlayerGuildID()), more...);
}

} // namespace

void sendGVGReportPack() { sendForGuild(kGVGReportNoticeID); }

void sendWeedOutListPack() {
    askServer(
        kGVGWeedOutListID, [] { sendForGuild(kGVGWeedOutListID); }, guildGVGWarDataPack::receiveWeedOutListPack);
}

void sendCheckWeedOutGuildPack(int64_t session) {
    askServer(
        kGVGWeedOutCheckID, [=] { sendForGuild(kGVGWeedOutCheckID, u32(session)); },
        guildGVGWarDataPack::receiveCheckGuildPack);
}

void sendCheckRankingPack() {
    askServer(
        kGVGCheckRankID, [] { sendTo(CROSS_SERVER, kGVGCheckRankID, u8(0)); },
        guildGVGWarDataPack::receiveCheckRinkingPack);
}

void sendChallengeListPack() {
    askServer(
        kGVGChallengeListID, [] { sendForGuild(kGVGChallengeListID, u64(playerInfo::getPlayerID())); },
        guildGVGWarDataPack::receiveChallengeListPack);
}

void sendMembertCountListPack() {
    askServer(
        kGVGMemberCountListID, [] { sendForGuild(kGVGMemberCountListID); },
        guildGVGWarDataPack::receiveMembertCountListPack);
}

void sendGVGXChallengePack(const Opponent& guild, int64_t playerId) {
    sendForGuild(kGVGChallengeID, u64(playerInfo::getPlayerID()), str(guild.serverId), u32(guild.guildId),
                 u64(playerId));
}

} // namespace guildGVGWarHandler
