#include "client/journeys/groupsCopy/GroupsCopyData.h"

#include "base/common/Record.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/resultText.h"
#include "base/net/sendOnce.h"
#include "client/journeys/groupsCopy/GroupsCopyScene.h"
#include "client/journeys/groupsCopy/Groupshouse.h"
#include "client/journeys/groupsCopy/groupsCopyHandler.h"
#include "client/journeys/groupsCopy/packetIds.h"

namespace GroupsCopyData {

using namespace NetPacketID;

namespace {

constexpr const char* MINIMISED_KEY = "MyTeam";

Chances chances;
TeamLobby lobby;
std::optional<TeamState> team;
TeamJoin joined;
bool called = false;

const ForgetsPlayer forgets([] {
    chances = {};
    lobby = {};
    team.reset();
    joined = {};
});

struct Refusal {
    int64_t packetId, result;
    const char* key;
};
constexpr Refusal REFUSALS[] = {{KCopyEnterID, 5, "groupsCopy38"},
                                {KJoinTeamID, 5, "groupsCopy43"},
                                {KJoinTeamID, 8, "PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO"},
                                {KJoinTeamID, 14, "groupsCopy36"},
                                {KJoinTeamID, 15, "groupsCopy37"},
                                {KJoinTeamID, 18, "groupsCopy47"},
                                {KCreateTeamID, 8, "groupsCopy44"},
                                {KFightingID, 8, "groupsCopy44"},
                                {KFightingID, 13, "groupsCopy41"},
                                {KFightingID, 14, "groupsCopy36"},
                                {KNumPurchasedID, 3, "Common_tipLongBiNoEnough"},
                                {KNumPurchasedID, 7, "groupsCopy13"}};

bool isAccepted(BuffPacket& packet) {
    int64_t result = packet.ReadUInt8();
    explainRefusal(packet.GetPacketID(), result);
    return result == 0;
}

Chances readChances(BuffPacket& packet) {
    Chances read;
    read.challenges = packet.ReadUInt16();
    read.helps = packet.ReadUInt16();
    read.points = packet.ReadUInt32();
    return read;
}

TeamLobby readLobby(BuffPacket& packet) {
    TeamLobby read;
    read.FubenID = packet.ReadUInt16();
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        TeamListing& one = read.TeamInfo.emplace_back();
        one.number = packet.ReadUInt16();
        packet.ReadUInt64(); // the leader
        one.leaderName = packet.ReadString();
        one.JoinpeoNum = packet.ReadUInt16();
        one.JoinMaxpeoNum = packet.ReadUInt16();
        one.guildOnly = packet.ReadUInt8() == 1;
        packet.ReadUInt32(); // since when, and until when
        packet.ReadUInt32();
    }
    return read;
}

// --- Readers of the open map

void receiveCopyEnter(BuffPacket& packet) {
    lobby = {};
    if (!isAccepted(packet))
        return;
    lobby = readLobby(packet);
    Groupshouse::UpdateTeamDataList();
}

// The player has another team now; the server tells of it next.
void receiveNewTeam(BuffPacket& packet) {
    if (!isAccepted(packet))
        return;
    groupsCopyHandler::SendCopyExit();
    if (Groupshouse::isOpen())
        setMinimised(false);
}

void receiveSendrequest(BuffPacket& packet) {
    if (isAccepted(packet))
        showMessage(text("groupsCopy50"));
}

void receiveNumPurchased(BuffPacket& packet) {
    if (!isAccepted(packet))
        return;
    chances = readChances(packet);
    GroupsCopyScene::showChances();
    showMessage(text("BusinessmanWindow_tipBuySuccess"));
}

void receiveUpdatetime(BuffPacket& packet) {
    if (!isAccepted(packet))
        return;
    chances = readChances(packet);
    GroupsCopyScene::showChances();
}

// What has come of these is told by the next team message.
void receiveResult(BuffPacket& packet) { isAccepted(packet); }

} // namespace

const Chances& getChances() { return chances; }
const TeamLobby& getFubenTeamInfo() { return lobby; }
const std::optional<TeamState>& getGroupsCopyInfo() { return team; }
TeamJoin& getgroups() { return joined; }

bool isMinimised() { return Record::getBoolOnKey(MINIMISED_KEY); }
bool isCalled() { return called; }

void setMinimised(bool minimised) {
    called = false;
    if (minimised != isMinimised()) {
        Record::setBool(MINIMISED_KEY, minimised);
        Record::flush();
    }
    GroupsCopyScene::showMyTeam();
}

void explainRefusal(int64_t packetId, int64_t result) {
    for (const Refusal& refusal : REFUSALS)
        if (refusal.packetId == packetId && refusal.result == result)
            return showMessage(text(refusal.key));
    if (result != 0 && packetId != KCopyExitID && packetId != KTUpdatetimeID) // the player has asked for neither
        sayRefused();
}

bool receiveGroupEnterSystem(BuffPacket& packet) {
    if (!isAccepted(packet))
        return false;
    chances = readChances(packet);
    return true; // a list of the instances follows, which the tables have too
}

void receiveTeammessage(BuffPacket& packet) {
    TeamState read;
    read.FubenID = packet.ReadUInt16();
    read.number = packet.ReadUInt16();
    read.leaderID = packet.ReadUInt64();
    packet.ReadUInt16(); // members and places
    packet.ReadUInt16();
    packet.ReadUInt8();  // for guild members only
    packet.ReadUInt32(); // since when, and until when
    packet.ReadUInt32();
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        TeamMember& member = read.memberInfo.emplace_back();
        member.playerID = packet.ReadUInt64();
        member.playerName = packet.ReadString();
        member.playerLV = packet.ReadUInt16();
        member.playertemplateID = packet.ReadUInt16();
        member.playerFighting = packet.ReadUInt32();
        member.playerPos = packet.ReadUInt8();
        member.isReady = packet.ReadUInt8() != 0;
    }
    const bool isKnown = team && team->FubenID == read.FubenID && team->number == read.number;
    if (isKnown && isAwaited(KExitTeamID)) // the player has left it meanwhile
        return;
    team = std::move(read);
    if (isKnown && isMinimised())
        return; // its button may be calling him
    if (Groupshouse::isOpen())
        Groupshouse::Randomjoinbtn();
    else
        setMinimised(true); // he has closed the room before the team was his
}

void receiveTeamFull(BuffPacket& packet) {
    enum State : int64_t { COMPLETE, GONE };
    packet.ReadUInt16(); // the instance and the team's number
    packet.ReadUInt16();
    int64_t state = packet.ReadUInt8();
    if (state == COMPLETE && isMinimised()) {
        called = true;
        GroupsCopyScene::showMyTeam();
    }
    if (state != GONE)
        return;
    if (isMinimised())
        showMessage(text("groupsCopy48"));
    Groupshouse::onEnterForground();
}

const std::vector<std::pair<int64_t, NetEventListeners::Reader>>& mapReaders() {
    static const std::vector<std::pair<int64_t, NetEventListeners::Reader>> readers{
        {KCopyEnterID, receiveCopyEnter},       {KJoinTeamID, receiveNewTeam},
        {KCreateTeamID, receiveNewTeam},        {KSendrequestID, receiveSendrequest},
        {KNumPurchasedID, receiveNumPurchased}, {KTUpdatetimeID, receiveUpdatetime},
        {KCopyExitID, receiveResult},           {KExitTeamID, receiveResult},
        {KEmbattleID, receiveResult},           {KKickpersonID, receiveResult},
        {KReadystateID, receiveResult},         {KFightingID, receiveResult}};
    return readers;
}

} // namespace GroupsCopyData
