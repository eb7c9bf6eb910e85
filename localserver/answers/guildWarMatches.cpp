// The brackets of both guild wars, and who fights whom in them. They are played out beforehand and told as time goes
// on.
#include "base/common/GEnum.h"
#include "base/net/NetPacketID.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/guildWars.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <algorithm>
#include <memory>
#include <optional>
#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t FINAL = 4, OVER = 5; // rounds
constexpr size_t PLACES = 16;

struct Team {
    int64_t id = 0; // the guild's; 0: an empty place
    std::string name;
    int64_t server = 4;
    std::string serverName = "Kota Melaka";
    std::vector<GuildPerson> players; // strongest first
};

bool isOwn(const Team& team) { return team.id != 0 && team.id == guildWorld.own && team.server == Team{}.server; }

int64_t powerOf(const GuildPerson& player) {
    return player.id == OWN_PLAYER ? household.combatPower() : combatPowerOf(player.id, player.level);
}

} // namespace

Party partyOf(const GuildPerson& player) {
    if (player.id == OWN_PLAYER)
        return ownParty();
    constexpr size_t FIELD[] = {1, 0, 2, 4, 3};
    Party party{.name = player.name, .fighters = std::vector<int64_t>(9), .level = player.level};
    party.fighters[FIELD[0]] = 1501 + player.id % 6;
    for (size_t i = 1; i < std::min<size_t>(std::size(FIELD), 1 + player.level / 12); ++i)
        party.fighters[FIELD[i]] = 1511 + (player.id + static_cast<int64_t>(i) * 3) % 12;
    return party;
}

namespace {

struct Duel {
    GuildPerson first, second; // the first has challenged
    Reply record;
    int64_t side = 0; // of the first
    bool isWon = false;
    int64_t stars = 0;
    int64_t winningSide() const { return isWon ? side : 1 - side; }
};

Duel meet(const GuildPerson& first, const GuildPerson& second, int64_t side, int64_t stars) {
    const FightData data = watched(partyOf(first), partyOf(second));
    const bool isWon = data.fightResult == 0;
    return {first, second, battleRecord(data), side, isWon, isWon ? stars : 0};
}

// The weakest begin. Who wins stays, who loses is out.
std::vector<Duel> knockOut(const Team& first, const Team& second) {
    std::vector<Duel> duels;
    size_t left = first.players.size(), right = second.players.size();
    while (left > 0 && right > 0) {
        duels.push_back(meet(first.players[left - 1], second.players[right - 1], 0, 0));
        --(duels.back().isWon ? right : left);
    }
    return duels;
}

// Both challenge in turn, for up to three stars.
std::vector<Duel> starFights(const Team& first, const Team& second) {
    std::vector<Duel> duels;
    for (size_t i = 0; i < std::min(first.players.size(), second.players.size()); ++i)
        for (int64_t side : {0, 1}) {
            const auto &own = side == 0 ? first : second, &other = side == 0 ? second : first;
            duels.push_back(meet(own.players[i], other.players[(i + 1) % other.players.size()], side, 3 - i % 3));
        }
    return duels;
}

class Tournament {
  public:
    using Fights = std::vector<Duel> (*)(const Team& first, const Team& second);
    Tournament(std::vector<Team> teams, Fights fights)
        : teams_(std::move(teams))
        , fights_(fights) {}

    struct Match {
        Team teams[2];
        std::vector<Duel> duels;
        std::array<int64_t, 2> stars(size_t shown) const {
            std::array<int64_t, 2> sum{};
            for (size_t i = 0; i < std::min(shown, duels.size()); ++i)
                sum[duels[i].side] += duels[i].stars;
            return sum;
        }
        const Team& winner() const { // a bye goes through
            if (duels.empty())
                return teams[teams[0].id ? 0 : 1];
            auto [first, second] = stars(duels.size());
            return teams[first == second ? duels.back().winningSide() : first < second];
        }
    };
    const Match& match(int64_t round, int64_t group) {
        auto& match = matches_[{round, group}];
        if (!match) {
            match = std::make_unique<Match>(Match{{team(round, 2 * group - 2), team(round, 2 * group - 1)}, {}});
            match->duels = fights_(match->teams[0], match->teams[1]);
        }
        return *match;
    }
    Team team(int64_t round, int64_t place) {
        return round == 1 ? teams_.at(place) : match(round - 1, place + 1).winner();
    }

  private:
    std::vector<Team> teams_;
    Fights fights_;
    std::map<std::pair<int64_t, int64_t>, std::unique_ptr<Match>> matches_;
};

// How far it is: a fight every few seconds, then the next round.
struct Moment {
    int64_t round = 0;
    size_t shown = 0; // fights of each match

    size_t shownOf(int64_t ofRound) const { return ofRound < round ? SIZE_MAX : ofRound == round ? shown : 0; }
    // The places of a round are taken as soon as their matches are over.
    bool isTaken(Tournament& war, int64_t ofRound, int64_t place) const {
        return ofRound == 1 || shownOf(ofRound - 1) >= war.match(ofRound - 1, place + 1).duels.size();
    }
    int64_t rounds() const { return std::min(round + 1, OVER); } // that have places
};
constexpr int64_t placesOf(int64_t round) { return round == OVER ? 1 : static_cast<int64_t>(PLACES) >> (round - 1); }

bool isOwnIn(Tournament& war, int64_t round) {
    for (int64_t place = 0; place < placesOf(round); ++place)
        if (isOwn(war.team(round, place)))
            return true;
    return false;
}

Moment momentAfter(int64_t seconds, int64_t fightSeconds, int64_t roundSeconds) {
    int64_t round = std::min(1 + seconds / roundSeconds, OVER);
    return {round, static_cast<size_t>((seconds - (round - 1) * roundSeconds) / fightSeconds)};
}

void writeTeam(Reply& reply, const std::vector<GuildPerson>& players, const std::vector<int64_t>& out) {
    reply.u8(std::ssize(players));
    for (const GuildPerson& player : players)
        reply.u64(7, player.id).text(player.name).u32(powerOf(player)).u8(std::ranges::count(out, player.id) == 0);
}

int64_t fightId(int64_t round, int64_t group, size_t duel) {
    return round * 10000 + group * 100 + static_cast<int64_t>(duel);
}
Replies replay(Tournament& war, int64_t fight) {
    return {war.match(fight / 10000, fight / 100 % 100).duels.at(fight % 100).record, battleRewards({})};
}

std::vector<GuildPerson> strongestOf(std::vector<GuildPerson> players, size_t count) {
    std::ranges::stable_sort(players, std::greater{}, powerOf);
    players.resize(std::min(players.size(), count));
    return players;
}

} // namespace

// --- On the player's server, over and over: half a minute before it begins, four rounds, a while for the champion

namespace {

constexpr size_t TEAM = 6;
constexpr int64_t BEFORE = 30, FIGHT = 7, ROUND = 90, AFTER = 180, ALL = BEFORE + FINAL * ROUND + AFTER;

// The strongest has no rival in the first two rounds.
std::vector<Team> serverTeams() {
    std::vector<Team> teams(PLACES);
    constexpr size_t PAIRS = 6;
    std::vector<Guild> guilds = guildWorld.guilds;
    if (!guildWorld.isAtWar)
        std::erase_if(guilds, [](const Guild& guild) { return guild.id == guildWorld.own; });
    auto enter = [&](size_t place, size_t guild) {
        if (guild < guilds.size())
            teams[place] = {.id = guilds[guild].id,
                            .name = guilds[guild].name,
                            .players = strongestOf(guilds[guild].members, TEAM)};
    };
    enter(PLACES - 2, 0);
    for (size_t pair = 0; pair < PAIRS; ++pair) {
        enter(2 * pair, pair + 1);
        enter(2 * pair + 1, 2 * PAIRS - pair);
    }
    return teams;
}

std::optional<Tournament> serverWar;
int64_t serverWarBegan = 0;

Moment serverMoment() {
    int64_t now = engine::clock::deviceSeconds();
    if (!serverWar || now - serverWarBegan >= ALL) {
        serverWarBegan = serverWar ? now : now - BEFORE; // the first one is under way
        serverWar.emplace(serverTeams(), knockOut);
    }
    int64_t seconds = now - serverWarBegan - BEFORE;
    return seconds < 0 ? Moment{} : momentAfter(seconds, FIGHT, ROUND);
}

// Who has gone through gets an award, a finalist two. The next war wants another sign-up.
Replies endOfWar() {
    if (!isOwnIn(*serverWar, 1))
        return {};
    guildWorld.isAtWar = false;
    if (isOwnIn(*serverWar, 2))
        purse.awards |= 1 << GEnum::EAwardList::GuildWar;
    if (isOwnIn(*serverWar, FINAL))
        purse.awards |= 1 << GEnum::EAwardList::GuildWarRank;
    return {guildRecord(), Reply(kRewoardListID).u32(purse.awards)};
}

} // namespace

static const Prepared serverBracket(PID_GUILD_2262, [](BuffPacket&) {
    Moment moment = serverMoment();
    Reply reply(PID_GUILD_2262);
    reply.u8(moment.round).u8(moment.rounds());
    for (int64_t round = 1; round <= moment.rounds(); ++round) {
        reply.u8(placesOf(round));
        for (int64_t place = 0; place < placesOf(round); ++place) {
            Team team = moment.isTaken(*serverWar, round, place) ? serverWar->team(round, place) : Team{};
            reply.u32(team.id).text(team.name);
        }
    }
    return reply;
});

static const Prepared serverMatch(PID_GUILD_2263, [](BuffPacket& request) {
    int64_t round = request.ReadUInt8() + 1, group = request.ReadUInt8() + 1;
    size_t shown = serverMoment().shownOf(round);
    const Tournament::Match& match = serverWar->match(round, group);
    shown = std::min(shown, match.duels.size());
    std::vector<int64_t> out;
    for (size_t i = 0; i < shown; ++i)
        out.push_back((match.duels[i].isWon ? match.duels[i].second : match.duels[i].first).id);

    Reply reply(PID_GUILD_2263);
    for (const Team& team : match.teams)
        reply.u32(team.id).text(team.name);
    for (const Team& team : match.teams)
        writeTeam(reply, team.players, out);
    reply.u8(static_cast<int64_t>(shown));
    for (size_t i = 0; i < shown; ++i) {
        const Duel& duel = match.duels[i];
        reply.u64(7, duel.first.id).text(duel.first.name).u64(7, duel.second.id).text(duel.second.name);
        reply.u64(7, (duel.isWon ? duel.first : duel.second).id).u32(fightId(round, group, i));
    }
    return reply;
});

static const Prepared serverReplay(PID_GUILD_2264, [](BuffPacket& request) -> Replies {
    serverMoment();
    return replay(*serverWar, request.ReadUInt32());
});

static const Happening roundStarts([]() -> Replies {
    static int64_t told = 0;
    if (!serverWar && !guildWorld.isAtWar)
        return {};
    int64_t round = serverMoment().round;
    if (std::exchange(told, round) == round || round == 0)
        return {};
    Replies all{Reply(PID_GUILD_2261).u8(round - 1)};
    if (round == OVER)
        all.add(endOfWar());
    return all;
});

// --- Between the servers: this season's once it has come so far, until then the last one's

namespace {

constexpr int64_t WAITING = 20, STAR_FIGHT = 10, STAR_ROUND = 300;
constexpr int64_t STAR_TEAM = 14;

std::vector<GuildPerson> playersOf(const WarGuild& guild) {
    constexpr const char* NAMES[] = {"Tuah",  "Seri Bulan", "Kasturi", "Lekir",  "Melor",   "Lekiu",  "Cempaka", "Sari",
                                     "Damak", "Tanjung",    "Bayu",    "Melati", "Bentara", "Indera", "Kenanga"};
    std::vector<GuildPerson> players;
    for (int64_t i = 0; i < STAR_TEAM; ++i)
        players.push_back({.id = guild.id * 100 + i,
                           .name = NAMES[(guild.id + i * 2) % std::ssize(NAMES)],
                           .level = 20 + guild.level * 4 - i * 2});
    return players;
}

std::vector<Team> crossTeams() {
    std::vector<Team> teams;
    if (const Guild* own = guildWorld.ownGuild())
        teams.push_back({.id = own->id, .name = own->name, .players = strongestOf(own->members, STAR_TEAM)});
    else
        teams.emplace_back();
    teams.push_back({}); // whom it meets first
    for (const WarGuild& guild : RIVAL_GUILDS) {
        Team team{guild.id, guild.name, guild.server, guild.serverName, playersOf(guild)};
        if (&guild == &BRACKET_ENEMY)
            teams[1] = team;
        else
            teams.push_back(team);
    }
    return teams;
}

std::optional<Tournament> crossWar;
int64_t crossWarBegan = 0; // 0: the last season's is shown

Moment crossMoment() {
    int64_t now = engine::clock::deviceSeconds();
    bool isOn = season.status == guildGVGWarData::BRACKET;
    if (!crossWar || isOn != (crossWarBegan != 0)) {
        crossWar.emplace(crossTeams(), starFights);
        crossWarBegan = isOn ? now : 0;
    }
    return isOn ? momentAfter(now - crossWarBegan, STAR_FIGHT, STAR_ROUND) : Moment{OVER, 0};
}

bool roundWaits() { return (engine::clock::deviceSeconds() - crossWarBegan) % STAR_ROUND < WAITING; }

} // namespace

StarEnemy starEnemy() {
    const int64_t round = crossMoment().round;
    if (round == OVER || roundWaits())
        return {};
    for (int64_t place = 0; place < placesOf(round); ++place)
        if (const Team team = crossWar->team(round, place); isOwn(team)) {
            const Team enemy = crossWar->team(round, place ^ 1);
            return {enemy.id, enemy.server, enemy.serverName};
        }
    return {};
}

static const Prepared crossBracket(kGVGXDuelListID, [](BuffPacket&) {
    Moment moment = crossMoment();
    const bool waits = moment.round == OVER || roundWaits();
    const bool takesPart = moment.round != OVER && isOwnIn(*crossWar, moment.round);
    Reply reply(kGVGXDuelListID);
    reply.u32(season.stars).u8(!takesPart).u8(moment.round).u8(waits).u8(moment.rounds());
    for (int64_t round = 1; round <= moment.rounds(); ++round) {
        reply.u8(placesOf(round));
        for (int64_t place = 0; place < placesOf(round); ++place) {
            Team team = moment.isTaken(*crossWar, round, place) ? crossWar->team(round, place) : Team{};
            reply.u32(team.id).text(team.name);
            reply.text(team.id ? std::to_string(team.server) : "").text(team.id ? team.serverName : "");
        }
    }
    return reply;
});

static const Prepared crossMatch(kGVGXDuelInfoID, [](BuffPacket& request) -> Replies {
    std::string server = request.ReadString();
    int64_t guild = request.ReadUInt32(), round = request.ReadUInt32();
    Moment moment = crossMoment();
    int64_t place = 0;
    while (place < placesOf(round) &&
           (crossWar->team(round, place).id != guild || std::to_string(crossWar->team(round, place).server) != server))
        ++place;
    if (place == placesOf(round))
        return {};
    int64_t group = place / 2 + 1;
    const Tournament::Match& match = crossWar->match(round, group);
    size_t shown = std::min(moment.shownOf(round), match.duels.size());

    Reply reply(kGVGXDuelInfoID);
    for (int side : {0, 1}) {
        const Team& team = match.teams[side];
        bool isOwnNow = isOwn(team) && round == moment.round; // with what the player has won
        reply.u32(team.id).text(team.name).text(team.serverName);
        reply.u32(isOwnNow ? season.stars : match.stars(shown)[side]);
    }
    for (const Team& team : match.teams)
        writeTeam(reply, team.players, {});
    reply.u8(static_cast<int64_t>(shown));
    for (size_t i = 0; i < shown; ++i) {
        const Duel& duel = match.duels[i];
        const Team &first = match.teams[duel.side], &second = match.teams[1 - duel.side];
        reply.u64(7, duel.first.id).text(duel.first.name).text(first.serverName);
        reply.u64(7, duel.second.id).text(duel.second.name).text(second.serverName);
        reply.u8(!duel.isWon).text(std::to_string(fightId(round, group, i))).u8(duel.stars);
    }
    return reply;
});

// Of those who are still in it, who has won the most comes first.
static const Prepared ranking(kGVGCheckRankID, [](BuffPacket&) {
    const Moment moment = crossMoment();
    std::vector<std::pair<int64_t, const Team*>> ranked;
    for (int64_t place = 0; moment.round != OVER && place < placesOf(moment.round); ++place) {
        const Tournament::Match& match = crossWar->match(moment.round, place / 2 + 1);
        const Team& team = match.teams[place % 2];
        if (team.id != 0)
            ranked.emplace_back(isOwn(team) ? season.stars : match.stars(moment.shown)[place % 2], &team);
    }
    std::ranges::stable_sort(ranked, std::greater{}, [](const auto& one) { return one.first; });
    Reply reply(kGVGCheckRankID);
    reply.u8(moment.round).u8(std::ssize(ranked));
    int64_t rank = 0;
    for (const auto& [stars, team] : ranked)
        reply.u8(++rank).text(team->serverName).text(team->name).u32(stars);
    return reply;
});

static const Prepared crossReplay(kGVGCheckReportID, [](BuffPacket& request) -> Replies {
    bool isOfBracket = request.ReadUInt8() != 0;
    if (!isOfBracket)
        return weedOutFight(request.ReadString());
    crossMoment();
    return replay(*crossWar, std::stoll(request.ReadString()));
});

} // namespace localserver
