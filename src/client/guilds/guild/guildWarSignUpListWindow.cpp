#include "client/guilds/guild/guildWarSignUpListWindow.h"

#include "base/globals.h"
#include "client/guilds/guild/guildWarSignUpForms.h"
#include "client/guilds/guild/packetIds.h"

namespace guildWarSignUpListWindow {

namespace {

Weak<GuildWarSignUpList> shown;

std::vector<std::vector<std::string>> readGuilds(BuffPacket& packet) {
    std::vector<std::vector<std::string>> rows;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        packet.ReadUInt32(); // the guild's id
        std::string name = packet.ReadString();
        const int64_t level = packet.ReadUInt8(), today = packet.ReadUInt32(), week = packet.ReadUInt32();
        rows.push_back({name, std::to_string(level), std::to_string(today), std::to_string(week)});
    }
    return rows;
}

} // namespace

void showGuildWarSignUpListWindow() {
    closeGuildWarSignUpListWindow();
    shown = openWindow<GuildWarSignUpList>(GuildWarSignUpList::Look{.columns = {{text("ClanBattle_clanName"), 125, 190},
                                                                                {text("GUILD_LEVEL"), 305},
                                                                                {text("ClanBattle_todayGX"), 475, 176},
                                                                                {text("ClanBattle_weekGX"), 670, 206}},
                                                                    .tip = text("GUILD_SIGN_UP_TIP"),
                                                                    .listId = NetPacketID::PID_GUILD_2269,
                                                                    .read = readGuilds});
}

void closeGuildWarSignUpListWindow() {
    if (shown)
        shown->close();
}

} // namespace guildWarSignUpListWindow
