#include "client/guilds/guild/guildWarSignUpWindow.h"

#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/net/NetPacketID.h"
#include "client/guilds/guild/guildWarAgainstFigureWindow.h"
#include "client/guilds/guild/guildWarSignUpForms.h"
#include "client/guilds/guild/guildWarSignUpListWindow.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"

namespace guildWarSignUpWindow {

namespace {

Weak<GuildWarSignUpForm> shown;

Ref<Node> prizes() {
    constexpr float APART = 220;
    auto row = Node::create();
    float x = -APART;
    for (const char* chest : {"tcicon0", "tcicon4", "tcicon3"}) { // any guild's, the champion's, the runner-up's
        row->put(engine::Sprite::create(std::string("ui/altar/") + chest + "_background.png"), {x, 0});
        x += APART;
    }
    return row;
}

void updateSignUpStatus() {
    if (playerGuildInfo::getPlayerGuildWar())
        shown->showSignedUp();
}

} // namespace

void showGuildWarSignUpWindow() {
    closeGuildWarSignUpWindow();
    shown = openWindow<GuildWarSignUpForm>(
        GuildWarSignUpForm::Look{.rules = text("ClanActivity_clanBatIntro"),
                                 .note = prizes(),
                                 .signUpId = NetPacketID::PID_GUILD_2260,
                                 .fee = 100'000,
                                 .staysOffWithoutGold = true,
                                 .openList = guildWarSignUpListWindow::showGuildWarSignUpListWindow,
                                 .openBracket = guildWarAgainstFigureWindow::showGuildWarAgainstFigureWindow});
    updateSignUpStatus();
    // It comes again with a connection that was lost, as the answer to the sign-up may have been.
    readWhile(*shown, NetPacketID::PID_GUILD_2204, [](BuffPacket&) { updateSignUpStatus(); });
}

void closeGuildWarSignUpWindow() {
    guildWarSignUpListWindow::closeGuildWarSignUpListWindow();
    if (shown)
        shown->close();
}

} // namespace guildWarSignUpWindow
