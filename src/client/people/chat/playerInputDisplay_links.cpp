// The links behind some lines of the server.
#include "client/people/chat/playerInputDisplay.h"

#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "client/guilds/guild/guildApplications.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "client/journeys/groupsCopy/GroupsCopyData.h"
#include "client/journeys/groupsCopy/GroupsCopyScene.h"
#include "client/journeys/groupsCopy/groupsCopyHandler.h"
#include "client/journeys/groupsCopy/packetIds.h"
#include "client/world/escort/escortScene.h"

namespace playerInputDisplay {

namespace {

using namespace NetPacketID;

void applyToGuild(const chatScene::Line& line) {
    int64_t guild = line._id;
    const char* refusal = !newFunction::judgePlayerFunction(GEnum::EFunctionId::GuildID_16) ? "GUILD_Tip"
                          : playerGuildInfo::hasGuild()                                     ? "Myclan_Tip1"
                          : guildScene::isRequested(guild)                                  ? "Myclan_YiShenQing"
                          : guildScene::getRequestedJoinCount() >= guildScene::MAX_APPLICATIONS
                              ? "MyClan_fullJoinRequest"
                              : nullptr;
    if (refusal) {
        showMessage(text(refusal));
        return;
    }
    guildScene::applyTo(guild);
}

void answerRecruitment(const chatScene::Line& line) {
    guildScene::updateApplications([line] { applyToGuild(line); });
}

void openConvoys(bool summoning) {
    if (newFunction::judgePlayerFunction(GEnum::EFunctionId::AllianceID_32))
        escortScene::pushScene(summoning);
    else
        showMessage(text("WeekendActive_tip3"));
}

void joinTeam(const chatScene::Line& line) {
    const auto ask = [&] { groupsCopyHandler::SendJoinTeam(line._id, line.team); };
    askServer(KJoinTeamID, ask, receiveJoinTeam);
    GroupsCopyData::getgroups().FunbenID = line._id;
}

constexpr Link LINKS[] = {
    {chatScene::GuildRecruitment, "Myclan_ZhaoMu2", answerRecruitment, true},
    {chatScene::EscortSummon, "Ring_To_Summon", [](const chatScene::Line&) { openConvoys(true); }},
    {chatScene::EscortSuccess, "Ring_To_Escort", [](const chatScene::Line&) { openConvoys(false); }},
    {chatScene::TeamRecruitment, "groupsCopy40", joinTeam},
};

} // namespace

const Link* linkOf(int64_t lineType) {
    for (const Link& link : LINKS)
        if (link.type == lineType)
            return &link;
    return nullptr;
}

void receiveJoinTeam(BuffPacket& packet) {
    const int64_t result = packet.ReadUInt8();
    GroupsCopyData::getgroups().statue = result == 0;
    if (result == 0)
        GroupsCopyScene::RequestEnter();
    GroupsCopyData::explainRefusal(KJoinTeamID, result);
}

} // namespace playerInputDisplay
