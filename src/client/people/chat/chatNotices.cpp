// A function for each announcement, and the table of them at the end.
#include "client/people/chat/chatNotices.h"

#include "base/UiFrame/screenBanner.h"
#include "base/globals.h"
#include "base/lib/libFont.h"
#include "base/lib/libXml.h"
#include "base/net/NetPacketID.h"
#include "base/net/ReceiveNoticePack.h"
#include "base/staticData/challengeTables.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/growthTables.h"
#include "base/staticData/itemTables.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/items/beset/packetIds.h"
#include "client/items/model/packData.h"
#include "client/journeys/groupsCopy/packetIds.h"
#include "client/journeys/instance/instanceData.h"
#include "client/people/chat/MenuAntiAddiction.h"
#include "client/people/chat/packetIds.h"
#include "client/world/escort/packetIds.h"
#include "client/world/worldBoss/dailyDlg.h"
#include "client/world/worldBoss/packetIds.h"
#include "client/world/worldFindDragon/packetIds.h"
#include "client/world/worldFindDragon/wFindDragonData.h"

#include <cmath>

namespace chatNotices {

namespace {

using namespace NetPacketID;
using namespace chatScene;
using MaybeLine = std::optional<Line>;
using dailyDlg::DailyState;
using ReceiveNoticePack::readName;

std::string readUnmarked(BuffPacket& packet) { return ReceiveNoticePack::onOneLine(packet.ReadString()); }

Line notice(std::string said, int64_t about = 0) { return {._id = about, ._text = std::move(said)}; }

std::string joined(const std::vector<std::string>& pieces, const std::string& between) {
    std::string all;
    for (const std::string& piece : pieces)
        all += (all.empty() ? "" : between) + piece;
    return all;
}

// --- What players say

// Where only Russian and plain characters are shown, each other one becomes a star.
std::string withoutForeignCharacters(std::string_view said) {
    static constexpr std::string_view RUSSIAN = "абвгдеёжзийклмнопрстуфхцчшщъыьэюяАБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯ";
    std::string kept;
    while (!said.empty()) {
        std::string_view character = libFont::takeCharacter(said);
        if (static_cast<unsigned char>(character.front()) < 128)
            kept += character == "\n" ? "" : character;
        else
            kept += RUSSIAN.find(character) == std::string_view::npos ? "*" : character;
    }
    return kept;
}

MaybeLine talk(BuffPacket& packet) {
    constexpr int64_t FIRST_CHANNEL = World;
    Line line;
    line._type = packet.ReadUInt8() + FIRST_CHANNEL;
    line._name = packet.ReadString();
    line._id = packet.ReadUInt64();
    line._sex = packet.ReadUInt8();
    line._text = packet.ReadString();
    if (parentStoreIs({"WEX"}))
        line._text = withoutForeignCharacters(line._text);
    if (line._text.find("<text>") != std::string::npos)
        line._text = libXml::getStr(line._text, "<text>", "</text>");
    if (line._text.find("<sprite ") != std::string::npos)
        line._text = "sprite";
    return line;
}

// --- Bosses, instances and finds

MaybeLine bossFight(BuffPacket& packet) {
    constexpr int64_t GUILD_BOSS = 1;
    int64_t kind = packet.ReadUInt8();
    const auto* monster = commonData::getMonsterInfoByID(packet.ReadUInt16());
    packet.ReadUInt32();
    int64_t ranked = packet.ReadUInt8();
    for (int64_t i = 0; i < ranked; ++i)
        packet.ReadUInt64();
    std::vector<std::string> names(packet.ReadUInt8());
    for (std::string& name : names)
        name = readName(packet);
    std::vector<int64_t> damages(packet.ReadUInt8());
    for (int64_t& damage : damages)
        damage = packet.ReadUInt32();
    packet.ReadUInt64();
    std::string killer = readName(packet);
    int64_t reward = packet.ReadUInt32();

    if (kind == GUILD_BOSS) {
        dailyDlg::ended(&DailyState::guildBoss);
    } else {
        dailyDlg::ended(&DailyState::morningBoss);
        dailyDlg::ended(&DailyState::afternoonBoss);
    }
    if (!monster)
        return {};
    std::string said = format(text("Chat_bossNoticeTitle"), monster->name, ranked);
    for (size_t i = 0; i < damages.size() && i < static_cast<size_t>(ranked); ++i)
        said += format(text("Chat_bossNoticeKillerItem"), i + 1, i < names.size() ? names[i] : "", damages[i]);
    if (!killer.empty())
        said +=
            killer + text("Chat_bossKillerAttackReward") + format(text("Chat_bossKillReward"), monster->name, reward);
    return notice(said);
}

MaybeLine eliteFind(BuffPacket& packet) {
    int64_t player = packet.ReadUInt64();
    std::string name = readName(packet);
    const auto* instance = instanceData::getInstanceInfo(packet.ReadUInt32());
    const auto* item = packData::getGoodTemple(packet.ReadUInt32());
    if (!instance || !item)
        return {};
    return notice(format(text("Char_Elite_Announce"), name, instance->subName, item->goodName), player);
}

MaybeLine dragonCoins(BuffPacket& packet) {
    int64_t player = packet.ReadUInt64();
    std::string name = readName(packet);
    const auto* instance = instanceData::getInstanceInfo(packet.ReadUInt32());
    if (!instance)
        return {};
    return notice(format(text("KChat_World"), name, instance->subName), player);
}

MaybeLine horoscope(BuffPacket& packet) {
    int64_t player = packet.ReadUInt64();
    std::string name = readName(packet);
    const auto* found = commonData::getHoroscopeById(packet.ReadUInt32());
    if (!found)
        return {};
    const char* colour = found->mv2_quanlity == 1   ? "00FF00"
                         : found->mv2_quanlity == 2 ? "0060F5"
                         : found->mv2_quanlity == 3 ? "B300B3"
                                                    : "FFFF00";
    Line line = notice(format(text("Chat_astroGold"), name, colour, found->mv2_name), player);
    line.ownColours = true;
    return line;
}

MaybeLine crystalShow(BuffPacket& packet) {
    int64_t player = packet.ReadUInt64();
    std::string name = readName(packet);
    packet.ReadUInt8();
    const auto* crystal = commonData::getCrystalData(packet.ReadUInt16());
    std::vector<std::string> properties(packet.ReadUInt8());
    bool known = crystal;
    for (std::string& said : properties) {
        packet.ReadUInt8();
        const auto* property = commonData::getPlayerProperty(packet.ReadUInt8());
        int64_t value = packet.ReadUInt32();
        packet.ReadUInt8();
        known = known && property;
        said = property ? format(text("BesetWindow_property"), property->name, value) : "";
    }
    if (!known)
        return {};
    return notice(
        format(text("BesetWindow_crystalShow"), name, crystal->name, joined(properties, text("BesetWindow_comma"))),
        player);
}

MaybeLine dragonHunt(BuffPacket& packet) {
    int64_t player = packet.ReadUInt64();
    std::string name = readName(packet);
    int64_t cards = packet.ReadUInt8(), level = packet.ReadUInt8();
    if (cards > static_cast<int64_t>(CardTable::COLUMNS))
        return {};
    const auto reward = wFindDragonData::rewardOf(cards, level);
    return notice(
        format(text("XunlongduobaoWorld_HuoDeJianLi"), name, cards, reward.gold, reward.points, reward.experience),
        player);
}

// --- Guilds

MaybeLine guildWarSignUp(BuffPacket& packet) {
    constexpr int64_t ACCEPTED = 0;
    if (packet.ReadUInt8() != ACCEPTED)
        return {};
    return notice(text("GUILD_WAR_SIGN_UP_SUCCESS_CHAT_MSG"));
}

MaybeLine guildWarMatch(BuffPacket& packet) {
    packet.ReadUInt32();
    std::string winner = readName(packet);
    bool fought = packet.ReadUInt32() != 0;
    std::string loser = readName(packet);
    int64_t stage = packet.ReadUInt8();

    std::string said = fought ? format(text("GUILD_WIN_MSG"), winner, loser) : format(text("GUILD_BYE_MSG"), winner);
    if (stage == 1)
        said += format(text("GUILD_INTO_THE_TOP_X"), 8);
    else if (stage == 2)
        said += format(text("GUILD_INTO_THE_TOP_X"), 4);
    else if (stage == 3)
        said += text("GUILD_REACH_THE_FINAL");
    else if (stage == 4) {
        said += text("GUILD_CHAMPIONSHIP");
        dailyDlg::ended(&DailyState::guildBattle);
        screenNotice(winner + " (" + text("MyClan_clan") + ")" + text("GUILD_CHAMPIONSHIP"));
    }
    return notice(said);
}

MaybeLine guildRecruits(BuffPacket& packet) {
    int64_t guild = packet.ReadUInt32();
    std::string name = readUnmarked(packet), recruiter = readUnmarked(packet);
    return Line{GuildRecruitment, recruiter, guild, 1, format(text("Myclan_ZhaoMu1"), name)};
}

MaybeLine crossServerGuildWar(BuffPacket& packet) {
    int64_t kind = packet.ReadUInt8();
    std::string first = readName(packet), second = readName(packet), third = readName(packet),
                fourth = readName(packet);
    const std::string& said = text("GuildGVG_Promoted_Notice", kind);
    if (said.empty())
        return {};
    return notice(kind == 4 || kind == 5 ? format(said, first + "," + second, third + "," + fourth) : said);
}

// --- Players

MaybeLine comesOrGoes(BuffPacket& packet) {
    int64_t player = packet.ReadUInt64();
    bool came = packet.GetPacketID() == kPlayerLogin;
    return notice(readName(packet) + text(came ? "Notice_playerLogin" : "Notice_playerLogout"), player);
}

MaybeLine landlord(BuffPacket& packet) {
    int64_t player = packet.ReadUInt64();
    std::string name = readName(packet);
    return notice(format(text("HENCHMAN_BIG_LANDLORD_NOTICE"), name, packet.ReadUInt8()), player);
}

MaybeLine masterComesOrGoes(BuffPacket& packet) {
    int64_t player = packet.ReadUInt64();
    std::string name = readName(packet);
    bool came = packet.ReadUInt8() == 1;
    return notice(format(text(came ? "HENCHMAN_MASTER_LOGIN_MSG" : "HENCHMAN_MASTER_LOGOUT_MSG"), name), player);
}

MaybeLine playTime(BuffPacket& packet) {
    MenuAntiAddiction::PlayTime time;
    time.loginState = packet.ReadUInt8();
    time.earningsState = packet.ReadUInt8();
    time.onlineTime = packet.ReadUInt32();
    MenuAntiAddiction::setAntiAddictionData(time);
    return notice(MenuAntiAddiction::getStr());
}

MaybeLine arenaRank(BuffPacket& packet) {
    std::string first = readName(packet), second = readName(packet);
    return notice(format(text("Radio_Rank_Change"), first, second, packet.ReadUInt16()));
}

MaybeLine paidForQueen(BuffPacket& packet) {
    std::string name = readUnmarked(packet);
    return Line{EscortSummon, "", 0, 1, format(text("Ring_Summon_Notice"), name, packet.ReadUInt32())};
}

MaybeLine queenSummoned(BuffPacket& packet) {
    std::vector<std::string> names(packet.ReadUInt8());
    for (std::string& name : names)
        name = readUnmarked(packet);
    std::string all = joined(names, text("SWEEP_PAUSE_MARK"));
    return Line{EscortSuccess, "", 0, 1,
                format(text(names.size() > 1 ? "Ring_Join_Forces" : "Ring_ResultantForce_Notice"), all)};
}

MaybeLine teamRecruits(BuffPacket& packet) {
    packet.ReadUInt8();
    int64_t instance = packet.ReadUInt16(), team = packet.ReadUInt16();
    packet.ReadUInt64();
    std::string leader = readUnmarked(packet);
    const auto& instances = commonData::getgroupsCopyCsvData();
    auto record = instances.find(instance);
    if (record == instances.end())
        return {};
    const auto* info = record->second;
    return Line{
        TeamRecruitment, "", instance, 1, format(text("groupsCopy39"), leader, info->FubenName, info->FubenLV), team};
}

// --- Only at the top of the screen: "w d <boss>" it is hurt, "w k <player> <boss>" he has killed it

std::string bossName(const std::string& word) {
    constexpr int64_t MORNING_BOSS = 105, AFTERNOON_BOSS = 106, GUILD_BOSS = 107;
    int64_t id = FormatValue(word).whole();
    const auto* monster = commonData::getMonsterInfoByID(id);
    if (!monster)
        return word;
    if (id == GUILD_BOSS)
        return text("MenuAdd_GongHuiBoss") + monster->name;
    return (id == MORNING_BOSS || id == AFTERNOON_BOSS ? text("MenuAdd_ShiJieBoss") : "") + monster->name;
}

MaybeLine bossProgress(BuffPacket& packet) {
    auto words = libXml::mySplit(readName(packet), " ");
    if (words.size() >= 3 && words[0] == "w" && words[1] == "d")
        screenNotice(format(text("BossBattle_BossHurt"), bossName(words[2])));
    if (words.size() >= 4 && words[0] == "w" && words[1] == "k")
        screenNotice(format(text("BossBattle_killBoss"), words[2], bossName(words[3])));
    return {};
}

} // namespace

const std::map<int64_t, LineMaker>& lineMakers() {
    static const std::map<int64_t, LineMaker> makers{
        {kTalkID, talk},
        {kBossNoticeID, bossFight},
        {kNoticeID, bossProgress},
        {kEliteInstanceID, eliteFind},
        {kDragonCoin, dragonCoins},
        {kAstrologyGoldID, horoscope},
        {KBesetCrystalShowID, crystalShow},
        {kFindDragonNoticeID, dragonHunt},
        {PID_GUILD_2260, guildWarSignUp},
        {PID_GUILD_2266, guildWarMatch},
        {PID_GUILD_2218, guildRecruits},
        {kGVGPromotedNoticeID, crossServerGuildWar},
        {kPlayerLogin, comesOrGoes},
        {kPlayerLogout, comesOrGoes},
        {PID_HENCHMAN_NOTICE_BIG_LANDLORD_ID, landlord},
        {PID_HENCHMAN_MASTER_ONLINE_STATUS_ID, masterComesOrGoes},
        {KantiAddictionID, playTime},
        {kArenaRanking, arenaRank},
        {kEscortQueenNoticeID, paidForQueen},
        {kEscortQueenSuccessNoticeID, queenSummoned},
        {KTeamNoticeID, teamRecruits},
    };
    return makers;
}

} // namespace chatNotices
