#include "client/guilds/crossServerGVG/guildGVGWarSignUpListWindow.h"

#include "base/globals.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/guildWarSignUpForms.h"

namespace guildGVGWarSignUpListWindow {

namespace {

constexpr int CROSS_SERVER = 1;
Weak<GuildWarSignUpList> shown;

std::vector<std::vector<std::string>> readGuilds(BuffPacket& packet) {
    std::vector<std::vector<std::string>> rows;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        packet.ReadString(); // the server's number
        const std::string server = packet.ReadString();
        packet.ReadUInt32(); // the guild's
        const std::string name = packet.ReadString();
        const int64_t level = packet.ReadUInt8(), members = packet.ReadUInt32();
        rows.push_back({server + "," + name, std::to_string(level), std::to_string(members)});
    }
    return rows;
}

} // namespace

void showGuildWarSignUpListWindow() {
    closeGuildWarSignUpListWindow();
    shown =
        openWindow<GuildWarSignUpList>(GuildWarSignUpList::Look{.columns = {{text("ClanBattle_clanName"), 220, 360},
                                                                            {text("GUILD_LEVEL"), 460},
                                                                            {text("GuildGVG_MemberNum_Label"), 640}},
                                                                .tip = text("GuildGVG_SignUp_Tip"),
                                                                .listId = NetPacketID::kGVGConditionID,
                                                                .client = CROSS_SERVER,
                                                                .read = readGuilds});
}

void closeGuildWarSignUpListWindow() {
    if (shown)
        shown->close();
}

} // namespace guildGVGWarSignUpListWindow
