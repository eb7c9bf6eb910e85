#include "client/guilds/crossServerGVG/guildGVGWarSignUpWindow.h"

#include "base/UiFrame/LMail.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "client/guilds/crossServerGVG/guildGVGWarAgainstFigureWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/guildGVGWarHandler.h"
#include "client/guilds/crossServerGVG/guildGVGWarSignUpListWindow.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/guildWarSignUpForms.h"

namespace guildGVGWarSignUpWindow {

namespace {

Weak<GuildWarSignUpForm> shown;

void lookUpLastGameInfo() { guildGVGWarAgainstFigureWindow::showGuildWarAgainstFigureWindow(true); }

} // namespace

void showGuildWarSignUpWindow() {
    closeGuildWarSignUpWindow();
    shown = openWindow<GuildWarSignUpForm>(GuildWarSignUpForm::Look{
        .rules = guildGVGWarData::getActivityReportTime(text("GuildGVG_SignUp_Description")),
        .note = engine::Label::create(guildGVGWarData::getWeedOutStartTime(), FONT_NAME, FONT_SM_SIZE),
        .signUpId = NetPacketID::kGVGSignUpID,
        .fee = 1'000'000,
        .signedUp = text("GuildGVG_Already_Signup"),
        .openList = guildGVGWarSignUpListWindow::showGuildWarSignUpListWindow,
        .openBracket = lookUpLastGameInfo});
    updateSignUpStatus();
    askWhile(*shown, guildGVGWarHandler::sendGVGReportPack, Server::Cross);
}

void closeGuildWarSignUpWindow() {
    guildGVGWarSignUpListWindow::closeGuildWarSignUpListWindow();
    if (shown)
        shown->close();
}

void updateSignUpStatus() {
    if (!shown)
        return;
    if (guildGVGWarData::getActivityNoticeStatus() == guildGVGWarData::CLOSED)
        shown->showClosed();
    else if (guildGVGWarData::getReportStatus())
        shown->showSignedUp();
}

void pushMessage(int64_t type, int64_t round) {
    constexpr int64_t ROUNDS = 4;
    std::string stage;
    if (type == WEED_OUT_BEGINS)
        stage = text("Championship_GameRoundEli");
    else if (type == ROUND_BEGINS && round < ROUNDS)
        stage = text("GuildGVG_Strong_Label", round + 1);
    showMail({.str = stage.empty() ? text("GuildGVG_PushTip1") : format(text("GuildGVG_PushTip2"), stage)});
}

} // namespace guildGVGWarSignUpWindow
