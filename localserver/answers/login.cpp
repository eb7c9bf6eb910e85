// The road into the game: a list of servers, a login, a role and its data.
#include "localserver/answers/login.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/journeys/instance/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/altar.h"
#include "localserver/answers/arena.h"
#include "localserver/answers/championship.h"
#include "localserver/answers/colosseum.h"
#include "localserver/answers/crystals.h"
#include "localserver/answers/dragonCards.h"
#include "localserver/answers/dragonLair.h"
#include "localserver/answers/growth.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/guildWars.h"
#include "localserver/answers/horoscopes.h"
#include "localserver/answers/lifeTree.h"
#include "localserver/answers/mail.h"
#include "localserver/answers/people.h"
#include "localserver/answers/pets.h"
#include "localserver/answers/player.h"
#include "localserver/answers/quests.h"
#include "localserver/answers/rankings.h"
#include "localserver/answers/tower.h"
#include "localserver/answers/wings.h"

namespace localserver {

using namespace NetPacketID;

namespace {

// Who logs in under this name has no role yet.
constexpr const char* NEW_ACCOUNT = "baru";
// And who logs in under this one has come far.
constexpr const char* VETERAN = "jaguh";
constexpr const char* WRONG_PASSWORD = "salah";
std::string account;            // of the last login
bool isPlaying = false;         // his data have been told since
std::optional<PlayerData> hero; // that a new account has made since

std::vector<const EachLogin*>& features() {
    static std::vector<const EachLogin*> all;
    return all;
}

const ServerList SERVERS{.servers = {{.id = 1, .name = "Gunung Ledang", .region = 0},
                                     {.id = 2, .name = "Tasik Chini", .isFull = 1},
                                     {.id = 3, .name = "Pulau Tioman", .running = 0},
                                     {.id = 4, .name = "Kota Melaka"},
                                     {.id = 5, .name = "Bukit Bendera", .region = 2},
                                     {.id = 6, .name = "Rimba Belum", .isNew = 1}},
                         .recent = {4, 1},
                         .last = 4};

} // namespace

EachLogin::EachLogin(void (*start)(const PlayerData& player), std::function<Replies()> today)
    : start(start)
    , today(std::move(today)) {
    features().push_back(this);
}

Reply serverList(const ServerList& list) {
    auto count = [](const auto& all) { return static_cast<int64_t>(all.size()); };
    Reply reply(kServerListPacketID);
    reply.u8(list.result).text("session-of-the-local-server").u16(count(list.servers));
    for (const Server& server : list.servers)
        reply.u16(server.id)
            .text(server.name)
            .text("127.0.0.1")
            .u16(gamePort())
            .u8(server.running)
            .u8(server.isNew)
            .u8(server.isFull)
            .u32(server.opens)
            .u8(server.merged);
    reply.u16(count(list.recent));
    for (int64_t id : list.recent)
        reply.u16(id);
    reply.u16(list.last).u32(1234).u16(count(list.servers)); // between them the account's id on the channel's side
    for (const Server& server : list.servers)
        reply.u16(server.id).u8(server.region).i8(server.zone);
    return reply.text("").text("").text("").text("1234").text("");
}

Reply loginReply(int64_t result) {
    constexpr int64_t HAS_ROLE = 1;
    Reply reply(kLoginPacketID);
    reply.u8(result);
    result == HAS_ROLE ? reply.u64(7, OWN_PLAYER) : reply.u64(0);
    return reply.u32(0).u16(10).u16(4).text("Kota Melaka").u32(3).u8(1);
}

Reply playerData(const PlayerData& player) {
    return Reply(kPlayerDataID)
        .u64(7, OWN_PLAYER)
        .text(player.nick)
        .u16(player.role)
        .u16(purse.stamina)
        .u16(purse.advancement)
        .u32(dragonCards.experience)
        .u8(dragonCards.level)
        .u32(purse.gold)
        .u32(purse.dragonCoins)
        .u32(purse.prestige)
        .u32(purse.experience)
        .u16(player.mainQuest)
        .u16(player.city)
        .u16(player.x)
        .u16(player.y)
        .u16(player.instances)
        .u16(player.heroic)
        .u8(0)
        .u16(sky.fragments)
        .u8(altar.crystals)
        .u32(0)
        .text(guildWorld.ownName())
        .i32(dragonLair.record)
        .i32(dragonLair.today)
        .u32(chest.shards)
        .u16(stable.follower() ? stable.follower()->id : 0)
        .u8(player.title)
        .u16(lifeTree.level)
        .u8(lifeTree.summons)
        .u16(0)
        .u16(colosseum.beaten)
        .u32(0)
        .u32(static_cast<int64_t>(arena.ownRank()))
        .u16(wing.isActivated ? wing.level : 0);
}

namespace {

void begin(const PlayerData& player) {
    growth = startingGrowth(player.level);
    purse = {.gold = player.gold, .soul = startingSoul(player.level), .advancement = player.advancement};
    if (player.level == 1) // known well enough for the first partners
        purse = {.gold = player.gold, .dragonCoins = 0, .prestige = 10, .experience = 0, .advancement = 0, .awards = 0};
    household = startingHousehold(player.role, player.nick, player.level);
    progress = {.normal = player.instances, .heroic = player.heroic};
    guildWorld = startingGuilds(player.nick, player.level);
    friends = startingFriends(player.level);
    arena = startingArena(player.nick, player.role, player.level);
    startQuests(player.mainQuest);
    for (const EachLogin* feature : features())
        feature->start(player);
}

Replies howHeStands(const PlayerData& player, const Replies& more = {}) {
    Replies all{playerData(player)};
    all.add(more);
    all.add(questsNow());
    all.push_back(lineup());
    for (const EachLogin* feature : features())
        if (feature->today)
            all.add(feature->today());
    all.add(arenaToday());
    all.push_back(friendList());
    all.push_back(activeRankings());
    all.push_back(Reply(kRewoardListID).u32(purse.awards));
    for (Reply& list : household.tellAll())
        all.push_back(std::move(list));

    // How well he has passed the instances, and the heroic ones.
    constexpr int64_t HEROIC = 2000, INSTANCES = 36, STARS = 3;
    const int64_t rated = std::min(player.instances, INSTANCES);
    const int64_t heroic = std::max<int64_t>(0, player.heroic - HEROIC + 1);
    Reply ratings(kCopySceneScoreID);
    ratings.u16(rated + heroic);
    for (int64_t i = 0; i < rated + heroic; ++i)
        ratings.u16(i < rated ? i + 1 : HEROIC + i - rated).u8(STARS);
    all.push_back(ratings);

    all.push_back(partnerList()); // this list opens the city
    all.push_back(Reply(PID_UPDATE_COMBATEFFECTIVENESS).u32(household.combatPower()));
    all.push_back(talentLevels());
    all.push_back(martialSoul());
    return all;
}

} // namespace

Replies loginData(const PlayerData& player) {
    if (std::exchange(isBack, false) && isPlaying) {
        PlayerData now = player;
        now.mainQuest = lastOfStory();
        now.instances = progress.normal;
        now.heroic = progress.heroic;
        return howHeStands(now);
    }
    isPlaying = true;
    begin(player);
    Replies more = startingSeason();
    more.push_back(dailyLimit(GEnum::EFunctionConfig::RefeshBlackMarket, 1, 0, 3600));
    more.push_back(Reply(kOnlineStrengthRewordID).u32(engine::clock::deviceSeconds() + 90).u8(10));
    more.add(startingChampionships(player.level));
    return howHeStands(player, more);
}

static const Prepared list(kServerListPacketID, [](BuffPacket& request) {
    request.ReadUInt16();
    request.ReadString();
    const bool isRefused = request.ReadString() == WRONG_PASSWORD;
    return serverList(isRefused ? ServerList{.result = 0} : SERVERS);
});
static const Prepared choice(kServerChoosePacketID, [](BuffPacket&) { return Reply(kServerChoosePacketID); });

static const Prepared login(kLoginPacketID, [](BuffPacket& request) {
    account = request.ReadString();
    if (size_t store = account.find("@@"); store != std::string::npos)
        account.erase(0, store + 2);
    hero.reset();
    isPlaying = false;
    std::string password = request.ReadString();
    return loginReply(password == WRONG_PASSWORD ? 0 : account == NEW_ACCOUNT ? 2 : 1);
});

static const Prepared data(kPlayerDataID, [](BuffPacket&) {
    if (account == NEW_ACCOUNT)
        return hero ? loginData(*hero) : Replies{};
    return loginData(account == VETERAN ? VETERAN_PLAYER : PlayerData{});
});

static const Prepared name(KrandomName, [](BuffPacket&) {
    static int asked = 0;
    constexpr const char* NAMES[] = {"WiraMalam", "Teruna", "Kesuma", "Puspa", "Kencana"}; // nobody's yet
    return Reply(KrandomName).text(NAMES[++asked % 5]);
});

static const Prepared creation(kCreateCharacterID, [](BuffPacket& request) {
    PlayerData player = NEWCOMER;
    player.nick = request.ReadString();
    if (player.nick == "Lela") // who lives in the city
        return Replies(Reply(kCreateCharacterID).u8(0));
    Replies all{Reply(kCreateCharacterID).u8(1)};
    player.role = request.ReadUInt16();
    hero = player;
    all.add(loginData(player));
    return all;
});

} // namespace localserver
