#include "client/guilds/guild/guildActivities.h"

#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/kit/askServer.h"
#include "client/guilds/crossServerGVG/guildGVGWarAgainstFigureWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/guildGVGWarHandler.h"
#include "client/guilds/crossServerGVG/guildGVGWarSignUpWindow.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/guildWarAgainstFigureWindow.h"
#include "client/guilds/guild/guildWarSignUpWindow.h"
#include "client/world/worldBoss/BossScene.h"
#include "client/world/worldBoss/dailyDlg.h"

#include <stdexcept>

namespace guildActivities {

void enterGuildWar() {
    dailyDlg::today().guildBattle ? guildWarAgainstFigureWindow::showGuildWarAgainstFigureWindow()
                                  : guildWarSignUpWindow::showGuildWarSignUpWindow();
}

// Who hasn't signed up may only not have heard of it yet.
static void enterWeedOut() {
    using guildGVGWarData::getReportStatus;
    if (getReportStatus())
        return guildGVGWarHandler::sendWeedOutListPack();
    askServer(NetPacketID::kGVGReportNoticeID, guildGVGWarHandler::sendGVGReportPack, [](BuffPacket&) {
        getReportStatus() ? guildGVGWarHandler::sendWeedOutListPack() : showMessage(text("GuildGVG_NotReport_WeedOut"));
    });
}

void enterGuildWarBetweenServers() {
    switch (int64_t stage = guildGVGWarData::getActivityNoticeStatus()) {
    case guildGVGWarData::CLOSED:
    case guildGVGWarData::SIGN_UP:
        return guildGVGWarSignUpWindow::showGuildWarSignUpWindow();
    case guildGVGWarData::WEED_OUT:
        return enterWeedOut();
    case guildGVGWarData::BRACKET:
        return guildGVGWarAgainstFigureWindow::showGuildWarAgainstFigureWindow();
    default:
        throw std::runtime_error("the guild war between servers has no stage " + std::to_string(stage));
    }
}

bool enterGuildBoss() {
    if (!dailyDlg::today().guildBoss) {
        showMessage(text("Activity_noEnter0"));
        return false;
    }
    BossScene::replaceScene({BossScene::GUILD, text("GUILD_BOSS_NAME")});
    return true;
}

} // namespace guildActivities
