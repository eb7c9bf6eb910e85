#include "client/guilds/guild/GuildDataRequestHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/guilds/guild/packetIds.h"

namespace GuildDataRequestHandler {

using namespace NetPacketID;

namespace {

void askForPage(int64_t packetId, int64_t page) {
    const int64_t first = (page - 1) * PER_PAGE;
    sendRequest(packetId, u16(first), u16(first + PER_PAGE - 1));
}

} // namespace

void requestGuildList(int64_t page) { askForPage(PID_GUILD_2200, page); }
void requestSearchGuild(const std::string& name, const std::string& chairman, int64_t levelClass, int64_t sizeClass) {
    sendRequest(PID_GUILD_2282, str(name), str(chairman), u8(levelClass), u8(sizeClass));
}
void requestSearchListGuild(int64_t page) { askForPage(PID_GUILD_2283, page); }
void SendGuildTblPacket(int64_t guildId) { sendRequest(PID_GUILD_2203, u32(guildId)); }
void requestJoinGuild(int64_t guildId, bool apply) { sendRequest(PID_GUILD_2205, u32(guildId), u8(apply)); }
void requestCreateGuild(const std::string& name) { sendRequest(PID_GUILD_2201, str(name)); }

void SendGuildDataPacket() { sendRequest(PID_GUILD_2204, u8(1)); }
void requestMyGuildLog() { sendRequest(PID_GUILD_2212, u8(0)); }
void requestApplicants() { sendRequest(PID_GUILD_2206, u8(0)); }
void handleApply(int64_t playerId, bool accept) { sendRequest(PID_GUILD_2207, u64(playerId), u8(accept)); }
void requestQuitGuild() { sendRequest(PID_GUILD_2208, u8(0)); }
void requestImpeach() { sendRequest(PID_GUILD_2211, u8(0)); }

void requestZhaoMu() { sendRequest(PID_GUILD_2218, u8(0)); }
void requestSetGuildInfo(const std::string& bulletin, const std::string& introduction) {
    sendRequest(PID_GUILD_2209, str(bulletin), str(introduction), str("")); // the third text is used by nobody
}
void guildExpel(int64_t playerId) { sendRequest(PID_GUILD_2213, u64(playerId)); }
void setCochairman(int64_t playerId) { sendRequest(PID_GUILD_2214, u64(playerId)); }
void abolishCochairman(int64_t playerId) { sendRequest(PID_GUILD_2215, u64(playerId)); }
void requestTransferGuild(int64_t playerId) {
    if (playerId != 0)
        sendRequest(PID_GUILD_2217, u64(playerId));
}
void requestSetBossTime(int64_t day1, int64_t day2) { sendRequest(PID_GUILD_2272, u8(day1), u8(day2)); }
void requestDismiss() { sendRequest(PID_GUILD_2202, u8(0)); }

} // namespace GuildDataRequestHandler
