#include "client/guilds/guild/playerGuildInfo.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/guildScene.h"

#include <algorithm>

namespace playerGuildInfo {

namespace {

PlayerGuild own;
std::shared_ptr<GuildDetail> members; // none until they have arrived

const ForgetsPlayer forgets([] {
    own = {};
    members = nullptr;
});

} // namespace

EventBus& events() {
    static EventBus bus;
    return bus;
}

void requestPlayerGuildInfo() { GuildDataRequestHandler::SendGuildDataPacket(); }

void receivePlayerGuildInfo(BuffPacket& packet) {
    PlayerGuild told{.id = packet.ReadUInt32(),
                     .name = packet.ReadString(),
                     .bGuildWar = packet.ReadUInt8() == 1,
                     .hollyFoodTime = packet.ReadUInt32()};
    told.bossLev1 = packet.ReadUInt16();
    told.bossTime1 = packet.ReadUInt8();
    told.bossLev2 = packet.ReadUInt16();
    told.bossTime2 = packet.ReadUInt8();
    told.inviteTime = packet.ReadUInt32();
    if (told.id != own.id) { // what is known of the guild before
        members = nullptr;
        guildGVGWarData::setReportStatus(false);
    }
    own = std::move(told);

    if (own.name != playerInfo::getClanName()) // he may have been taken in, or thrown out, while he walked in the city
        playerInfo::setClanName(own.name);
    if (hasGuild()) {
        guildScene::setRequestedGuilds({}); // the others have forgotten him
        allGuildsInfo::requestGuildMemberInfo(own.id);
    } else {
        events().dispatchEvent(NewDetail);
    }
    if (guildScene::enterSceneState())
        events().dispatchEvent(Event::Event_PlayerGuildInfo);
}

void setPlayerGuildMemberInfo(std::shared_ptr<GuildDetail> detail) {
    members = std::move(detail);
    events().dispatchEvent(NewDetail);
}

PlayerGuild& getPlayerGuildInfo() { return own; }

const GuildDetail& getPlayerGuildDetail() {
    static const GuildDetail UNKNOWN;
    return members ? *members : UNKNOWN;
}

std::optional<int64_t> getPlayerGuildLevel() { return members ? std::optional(members->lv) : std::nullopt; }

std::vector<GuildMember> getPlayerGuildCoChairmanInfoList() {
    std::vector<GuildMember> officers;
    std::ranges::copy_if(getPlayerGuildDetail().members, std::back_inserter(officers),
                         [](const GuildMember& member) { return isMemberCoChairman(member.id); });
    return officers;
}

bool isPlayerChairman() { return isMemberChairman(playerInfo::getPlayerID()); }
bool isPlayerCoChairman() { return isMemberCoChairman(playerInfo::getPlayerID()); }

void deleteMember(int64_t index) {
    if (members)
        std::erase_if(members->members, [&](const GuildMember& member) { return member.index == index; });
}
void addCoChairman(int64_t playerId) {
    if (members)
        members->coChairmans.push_back(playerId);
}
void deleteCoChairmanByMemberID(int64_t playerId) {
    if (members)
        std::erase(members->coChairmans, playerId);
}
void setPlayerGuildTexts(const std::string& bulletin, const std::string& introduction) {
    if (!members)
        return;
    members->info1 = bulletin;
    members->info2 = introduction;
}

} // namespace playerGuildInfo
