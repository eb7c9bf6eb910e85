#include "localserver/answers/championship.h"

#include "base/staticData/challengeTables.h"
#include "client/contests/championship/packetIds.h"
#include "client/contests/crossServerCS/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <algorithm>
#include <array>
#include <span>
#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t PLAYERS = 32, ROUNDS = 5, FIGHTS = 5, WINS = 3;
constexpr int64_t OWN_SLOT = 6;
constexpr int64_t OWN_SERVER = 4;

struct Championship {
    bool isBetweenServers;
    int64_t firstDay; // of the month
    int64_t signLevel;
    const commonData::Bets* (*stakes)(int64_t tier);
    ContestEntry& own;
    struct {
        int64_t phase, sign, start, upgrade, list, node, openBet, bet, bets, record, rank, player, report;
    } packets;
};

const Championship CONTESTS[] = {
    {false,
     15,
     70,
     commonData::getChampionshipGamble,
     ownChampionship,
     {kCSPhaseID, kCSSignID, kCSStartGameID, kCSUpgradeID, kCSListID, kCSCheckNodeID, kCSOpenGambleID, kCSGambleID,
      kCSCheckGambleID, kCSMyRecordID, kCSRankID, kCSCheckPlayerInfoID, kCSCheckReportID}},
    {true,
     2,
     40,
     commonData::getCrossServerGamble,
     ownCrossChampionship,
     {kCrossCSPhaseID, kCrossCSSignID, kCrossCSStartGameID, kCrossCSUpgradeID, kCrossCSListID, kCrossCSCheckNodeID,
      kCrossCSOpenGambleID, kCrossCSGambleID, kCrossCSCheckGambleID, kCrossCSMyRecordID, kCrossCSRankID,
      kCrossCSCheckPlayerInfoID, kCrossCSCheckReportID}}};

const std::pair<const int64_t, Hero>& mainHero() {
    static const std::pair<const int64_t, Hero> none;
    for (const auto& hero : household.heroes)
        if (hero.second.isMain)
            return hero;
    return none;
}
int64_t ownLevel() { return mainHero().second.level; }

// --- How far it is

struct ContestProgress {
    bool isSigning = false;
    bool isFighting = false;
    int64_t stages =
        ROUNDS + 1;     // that are over: the elimination, then the rounds. Outside its days, all of the last one
    int64_t fights = 0; // of the round being fought
};

ContestProgress progressOf(const Championship& contest) {
    constexpr int64_t SIGN_HOUR = 10, ELIMINATION_HOUR = 14, ROUND_HOUR = 17, END_HOUR = 22;
    const std::time_t now = engine::clock::deviceSeconds(); // the client is told of no zone but this one
    const std::tm date = *std::gmtime(&now);
    const int64_t day = date.tm_mday - contest.firstDay - 1; // from the elimination's on
    ContestProgress progress;
    if (day < -1 || day > ROUNDS || (day == -1 && date.tm_hour < SIGN_HOUR))
        return progress;
    progress.isSigning = day == -1 || (day == 0 && date.tm_hour < ELIMINATION_HOUR);
    const bool hasBegun = date.tm_hour >= (day == 0 ? ELIMINATION_HOUR : ROUND_HOUR);
    const bool isOver = date.tm_hour >= END_HOUR;
    progress.isFighting = !progress.isSigning && hasBegun && !isOver;
    progress.stages = std::max<int64_t>(day, 0) + (isOver && day >= 0 ? 1 : 0);
    if (progress.isFighting)
        progress.fights = std::min<int64_t>(date.tm_hour - ROUND_HOUR + 1, FIGHTS);
    return progress;
}

// --- Who is in it

struct Contender {
    int64_t group = 0, slot = 0;
    bool isOwn = false;

    int64_t seed() const { return group * PLAYERS + slot; }
};

int64_t ownGroup(const Championship& contest) {
    return contest.isBetweenServers ? std::clamp<int64_t>(ownLevel() / 10 - 4, 0, 9) : 0;
}

Contender contender(const Championship& contest, int64_t group, int64_t slot) {
    return {group, slot, contest.own.isSigned && group == ownGroup(contest) && slot == OWN_SLOT};
}

std::string nameOf(const Contender& who) {
    constexpr const char* NAMES[PLAYERS] = {"Awang",      "Bujang", "Cendana", "Damak",   "Embun",  "Fajar",  "Gagak",
                                            "Halilintar", "Indera", "Jebat",   "Kasturi", "Lekir",  "Lekiu",  "Mahkota",
                                            "Nadim",      "Ombak",  "Panji",   "Rentap",  "Sagara", "Taming", "Uda",
                                            "Wangsa",     "Zamrud", "Badang",  "Cahaya",  "Dahlia", "Kemala", "Laksa",
                                            "Melur",      "Puspa",  "Ratna",   "Seroja"};
    constexpr const char* HONOURS[] = {"Sakti",  "Perkasa", "Jati",  "Bayu",    "Api",
                                       "Gunung", "Laut",    "Senja", "Purnama", "Merah"};
    if (who.isOwn)
        return mainHero().second.name;
    return std::string(NAMES[who.slot]) + " " + HONOURS[who.group % std::size(HONOURS)];
}

int64_t roleOf(const Contender& who) { return who.isOwn ? mainHero().first : 1501 + who.seed() % 6; }
int64_t levelOf(const Championship& contest, const Contender& who) {
    return who.isOwn ? ownLevel() : (contest.isBetweenServers ? 40 + who.group * 10 : 72) + who.slot % 8;
}
int64_t prestigeOf(const Contender& who) { return 40000 + (who.slot * 7919 + who.group * 104729) % 60000; }

int64_t worthOf(const Contender& who) { return prestigeOf(who) / 400; } // in tens of thousands

constexpr int64_t OTHERS = 5000; // their first id
int64_t idOf(const Contender& who) { return who.isOwn ? OWN_PLAYER : OTHERS + who.seed(); }

void writeId(const Championship& contest, Reply& reply, const Contender& who) {
    constexpr int64_t SERVERS = 9;
    if (contest.isBetweenServers)
        reply.text(std::to_string(idOf(who)) + "," + std::to_string(who.isOwn ? OWN_SERVER : who.seed() % SERVERS + 1));
    else
        reply.u64(7, idOf(who));
}

void writeNamed(const Championship& contest, Reply& reply, const Contender& who) {
    writeId(contest, reply, who);
    reply.text(nameOf(who));
}

// --- How the fights go

struct Pair {
    Contender first, second;
    int64_t round = 0; // from 0

    bool isWonByFirst(int64_t fight) const { // anybody may win, but always the same one
        constexpr uint32_t SCATTER = 2654435761;
        const uint32_t number = first.seed() * 4099 + second.seed() * 64 + round * 8 + fight + 1;
        return (number * SCATTER >> 16) % 2 == 0;
    }
    std::vector<bool> fights(int64_t most = FIGHTS) const { // whether the first one won each
        std::vector<bool> won;
        for (int64_t fight = 0; fight < most && std::count(won.begin(), won.end(), true) < WINS &&
                                std::count(won.begin(), won.end(), false) < WINS;
             ++fight)
            won.push_back(isWonByFirst(fight));
        return won;
    }
    const Contender& winner() const {
        const auto won = fights();
        return std::count(won.begin(), won.end(), true) == WINS ? first : second;
    }
};

std::vector<Contender> playersOf(const Championship& contest, int64_t group, int64_t round) {
    std::vector<Contender> players;
    for (int64_t slot = 0; slot < PLAYERS; ++slot)
        players.push_back(contender(contest, group, slot));
    for (int64_t fought = 0; fought < round; ++fought) {
        std::vector<Contender> winners;
        for (size_t i = 0; i + 1 < players.size(); i += 2)
            winners.push_back(Pair{players[i], players[i + 1], fought}.winner());
        players = winners;
    }
    return players;
}

std::optional<Pair> pairOf(const Championship& contest, int64_t group, int64_t round, int64_t pair) {
    const auto players = playersOf(contest, group, std::min(round, ROUNDS));
    const size_t at = pair * 2;
    if (at + 1 >= players.size())
        return std::nullopt;
    return Pair{players[at], players[at + 1], round};
}

// --- Reports: a number that says which fight it was

constexpr int64_t ELIMINATION = 7; // as a round
int64_t reportOf(int64_t group, int64_t round, int64_t pair, int64_t fight) {
    return ((group * 8 + round) * 16 + pair) * 8 + fight + 1;
}

// His line-up is his level's; the winner trains until he wins.
Party partyOf(const Championship& contest, const Contender& who) {
    if (who.isOwn)
        return ownParty();
    const int64_t first = 1511 + who.slot % 8;
    return {.name = nameOf(who),
            .fighters = {roleOf(who), 0, first, 0, first + 3, 0, first + 6},
            .substitute = first + 8,
            .pet = 22,
            .level = levelOf(contest, who)};
}

const Citizens contenders([] {
    std::vector<Citizen> all;
    for (int64_t slot = 0; slot < PLAYERS; ++slot) {
        const Contender who = contender(CONTESTS[0], 0, slot); // those of the other one are from other servers
        all.push_back({.id = idOf(who), .party = partyOf(CONTESTS[0], who)});
    }
    return all;
});

Replies replay(const Championship& contest, const Pair& pair, bool isWonByFirst) {
    constexpr int64_t TRAINING = 5, MOST_LEVEL = 400;
    Party left = partyOf(contest, pair.first), right = partyOf(contest, pair.second);
    Party& winner = isWonByFirst ? left : right;
    FightData data = watched(left, right);
    while (data.fightResult != (isWonByFirst ? 0 : 1) && winner.level < MOST_LEVEL) {
        winner.level += TRAINING;
        data = watched(left, right);
    }
    return battleRecord(data);
}

// In the elimination the player meets one after the other.
constexpr int64_t MOST_OPPONENTS = 9;
Pair eliminationPair(const Championship& contest, int64_t number) {
    const int64_t group = ownGroup(contest);
    return {contender(contest, group, OWN_SLOT), contender(contest, group, (OWN_SLOT + 3 + number) % PLAYERS),
            ELIMINATION};
}
bool isEliminationWon(int64_t number) { return number % 4 != 1; }

Replies answerReport(const Championship& contest, int64_t report) {
    --report;
    const int64_t fight = report % 8, pair = report / 8 % 16, round = report / 128 % 8, group = report / 1024;
    if (round == ELIMINATION)
        return replay(contest, eliminationPair(contest, pair), isEliminationWon(pair));
    if (auto fighters = pairOf(contest, group, round, pair))
        return replay(contest, *fighters, fighters->isWonByFirst(fight));
    return {};
}

// --- The bracket

Replies bracket(const Championship& contest, int64_t group) {
    const int64_t rounds = progressOf(contest).stages;
    Reply reply(contest.packets.list);
    reply.u8(rounds);
    for (int64_t round = 0; round < rounds; ++round) {
        const auto players = playersOf(contest, group, round);
        reply.u8(static_cast<int64_t>(players.size()));
        for (const Contender& player : players)
            writeNamed(contest, reply, player);
    }
    const auto finalists = playersOf(contest, group, ROUNDS - 1);
    for (const Contender& player : finalists) {
        if (rounds >= ROUNDS) {
            writeNamed(contest, reply, player);
            reply.u16(roleOf(player)).u8(levelOf(contest, player)).u32(prestigeOf(player));
        } else {
            contest.isBetweenServers ? reply.text("") : reply.u64(0);
            reply.text("").u16(0).u8(0).u32(0);
        }
    }
    return reply;
}

Replies match(const Championship& contest, int64_t group, int64_t round, int64_t number) {
    const auto pair = pairOf(contest, group, round, number);
    if (!pair)
        return {};
    const ContestProgress progress = progressOf(contest);
    const bool isOver = round + 1 < progress.stages;
    const auto fights = pair->fights(isOver ? FIGHTS : progress.fights);
    Reply reply(contest.packets.node);
    for (const Contender& side : {pair->first, pair->second}) {
        writeNamed(contest, reply, side);
        reply.u16(roleOf(side));
    }
    reply.u8(static_cast<int64_t>(fights.size()));
    for (size_t fight = 0; fight < fights.size(); ++fight) {
        reply.u32(reportOf(group, round, number, static_cast<int64_t>(fight)));
        writeId(contest, reply, fights[fight] ? pair->first : pair->second);
    }
    return reply;
}

Replies playerInfo(const Championship& contest, int64_t id) {
    constexpr int64_t PARTNERS = 4, POWER = 380;
    const bool isOwn = id == OWN_PLAYER;
    const int64_t seed = std::max<int64_t>(id - OTHERS, 0);
    const Contender who = isOwn ? contender(contest, ownGroup(contest), OWN_SLOT)
                                : Contender{.group = seed / PLAYERS, .slot = seed % PLAYERS};
    Reply reply(contest.packets.player);
    writeId(contest, reply, who);
    reply.u32(worthOf(who)).u32(isOwn ? household.combatPower() : levelOf(contest, who) * POWER).u8(PARTNERS);
    for (int64_t i = 0; i < PARTNERS; ++i)
        reply.u16(1511 + (who.slot + i * 3) % 18);
    return reply;
}

// Of the player's own group, the dearest first.
Replies ranking(const Championship& contest) {
    constexpr int64_t PLACES = 10;
    auto players = playersOf(contest, ownGroup(contest), 0);
    std::sort(players.begin(), players.end(),
              [](const Contender& a, const Contender& b) { return worthOf(a) > worthOf(b); });
    Reply reply(contest.packets.rank);
    reply.u8(PLACES);
    for (const Contender& player : std::span(players).first(PLACES)) {
        writeNamed(contest, reply, player);
        reply.u32(worthOf(player));
    }
    return reply;
}

// --- The player's own part

bool isIn(const Championship& contest, int64_t round) {
    const auto players = playersOf(contest, ownGroup(contest), round);
    return std::any_of(players.begin(), players.end(), [](const Contender& player) { return player.isOwn; });
}

int64_t roundsReached(const Championship& contest) {
    const int64_t known = std::min(progressOf(contest).stages, ROUNDS);
    int64_t rounds = 0;
    while (rounds < known && isIn(contest, rounds))
        ++rounds;
    return rounds;
}

struct OwnFight {
    int64_t report, round;
    Contender opponent;
    bool isWon;
};

std::vector<OwnFight> ownEliminations(const Championship& contest) {
    const ContestProgress progress = progressOf(contest);
    std::vector<OwnFight> fights;
    if (!contest.own.isSigned || progress.isSigning)
        return fights;
    for (int64_t number = 0; number < (progress.stages == 0 ? MOST_OPPONENTS / 2 : MOST_OPPONENTS); ++number)
        fights.push_back({reportOf(ownGroup(contest), ELIMINATION, number, 0), ELIMINATION,
                          eliminationPair(contest, number).second, isEliminationWon(number)});
    return fights;
}

std::vector<OwnFight> ownFightsOf(const Championship& contest, int64_t round) {
    const ContestProgress progress = progressOf(contest);
    const int64_t group = ownGroup(contest);
    const auto players = playersOf(contest, group, round);
    const auto own = std::find_if(players.begin(), players.end(), [](const Contender& player) { return player.isOwn; });
    const int64_t number = (own - players.begin()) / 2;
    const Pair pair = *pairOf(contest, group, round, number);
    std::vector<OwnFight> fights;
    for (bool isWonByFirst : pair.fights(round + 1 < progress.stages ? FIGHTS : progress.fights))
        fights.push_back({reportOf(group, round, number, std::ssize(fights)), round,
                          pair.first.isOwn ? pair.second : pair.first, isWonByFirst == pair.first.isOwn});
    return fights;
}

// One server's record numbers all stages: the two eliminations, then the rounds. Between servers a flag tells the
// elimination from the rounds.
int64_t stageOf(const Championship& contest, int64_t round) {
    constexpr int64_t ELIMINATIONS = 2;
    if (contest.isBetweenServers)
        return round == ELIMINATION ? 1 : 0;
    return round == ELIMINATION ? 0 : round + ELIMINATIONS;
}

Replies ownRecord(const Championship& contest) {
    constexpr int64_t IN_ELIMINATION = 160;
    std::vector<OwnFight> fights = ownEliminations(contest);
    const int64_t eliminations = std::ssize(fights), rounds = roundsReached(contest);
    for (int64_t round = 0; round < rounds; ++round) {
        const auto more = ownFightsOf(contest, round);
        fights.insert(fights.end(), more.begin(), more.end());
    }
    Reply reply(contest.packets.record);
    if (!contest.isBetweenServers)
        reply.u8(stageOf(contest, rounds == 0 ? ELIMINATION : rounds - 1));
    reply.u8(rounds == 0 ? eliminations : rounds - 1).u16(rounds == 0 ? IN_ELIMINATION : PLAYERS >> (rounds - 1));
    reply.u8(std::ssize(fights));
    for (const OwnFight& fight : fights) {
        reply.u32(fight.report).u8(stageOf(contest, fight.round)).u8(fight.round == ELIMINATION ? 0 : fight.round);
        writeNamed(contest, reply, fight.opponent);
        reply.u8(fight.isWon);
    }
    return reply;
}

std::optional<Pair> openPair(const Championship& contest, int64_t group, int64_t number) {
    const ContestProgress progress = progressOf(contest);
    if (progress.isSigning || progress.isFighting || progress.stages < 1 || progress.stages > ROUNDS)
        return std::nullopt;
    return pairOf(contest, group, progress.stages - 1, number);
}

Replies openBet(const Championship& contest, int64_t group, int64_t number) {
    const auto pair = openPair(contest, group, number);
    if (!pair)
        return {};
    Reply reply(contest.packets.openBet);
    for (const Contender& side : {pair->first, pair->second}) {
        writeNamed(contest, reply, side);
        reply.u16(roleOf(side));
        contest.isBetweenServers ? reply.u8(levelOf(contest, side)) : reply.u16(levelOf(contest, side));
        reply.u32(prestigeOf(side));
    }
    return reply;
}

int64_t readPlayer(const Championship& contest, BuffPacket& request) { // the number that tells him apart
    if (contest.isBetweenServers)
        return std::atoll(request.ReadString().c_str());
    request.ReadUInt32();
    return request.ReadUInt32();
}

int64_t stakeOf(const Championship& contest, int64_t round, int64_t index) {
    const auto* row = contest.stakes(std::min<int64_t>(ownLevel() / 10, 10));
    std::string stakes = row ? row->at(round) : "";
    for (; index > 0 && !stakes.empty(); --index)
        stakes.erase(0, stakes.find(',') == std::string::npos ? stakes.size() : stakes.find(',') + 1);
    return std::atoll(stakes.c_str());
}

void writeBackedPlayer(const Championship& contest, Reply& reply, const ContestBet& bet) {
    const auto pair = pairOf(contest, bet.group, bet.round, bet.pair);
    writeNamed(contest, reply, bet.isOnFirst ? pair->first : pair->second);
}

Replies placeBet(const Championship& contest, BuffPacket& request) {
    const int64_t group = request.ReadUInt8(), number = request.ReadUInt8();
    const int64_t player = readPlayer(contest, request), stakeIndex = request.ReadUInt8();
    const auto pair = openPair(contest, group, number);
    const int64_t round = progressOf(contest).stages - 1;
    const auto& bets = contest.own.bets;
    if (!pair || std::any_of(bets.begin(), bets.end(), [&](const ContestBet& bet) { return bet.round == round; }))
        return {};
    const int64_t stake = stakeOf(contest, round, stakeIndex);
    if (stake == 0 || !pay(purse.gold, stake))
        return {};
    const bool isOnFirst = player == idOf(pair->first);
    contest.own.bets.push_back({group, round, number, isOnFirst, stake});
    const Contender& backed = isOnFirst ? pair->first : pair->second;
    Reply reply(contest.packets.bet);
    reply.u8(group).u8(number);
    writeId(contest, reply, backed);
    contest.isBetweenServers ? reply.u32(stake).text(nameOf(backed)) : reply.text(nameOf(backed)).u32(stake);
    return household.tell(reply);
}

bool isBetWon(const Championship& contest, const ContestBet& bet) {
    const auto pair = pairOf(contest, bet.group, bet.round, bet.pair);
    return (pair->winner().slot == pair->first.slot) == bet.isOnFirst;
}

Replies ownBets(const Championship& contest) {
    enum Result : int64_t { Won, Lost, Undecided };
    const int64_t stages = progressOf(contest).stages;
    Reply reply(contest.packets.bets);
    reply.u8(static_cast<int64_t>(contest.own.bets.size()));
    for (const ContestBet& bet : contest.own.bets) {
        reply.u8(bet.group).u8(bet.round);
        writeBackedPlayer(contest, reply, bet);
        reply.u32(bet.stake).u8(bet.round + 1 >= stages ? Undecided : isBetWon(contest, bet) ? Won : Lost);
    }
    return reply;
}

// --- What happens by itself

Reply phaseOf(const Championship& contest) {
    return Reply(contest.packets.phase).u8(progressOf(contest).isFighting ? 1 : 0);
}

// A bet that is won brings twice its stake, a lost one gives half of it back.
void payBets(const Championship& contest, int64_t stages) {
    for (ContestBet& bet : contest.own.bets)
        if (!bet.isPaid && bet.round + 1 < stages) {
            purse.gold += isBetWon(contest, bet) ? bet.stake * 2 : bet.stake / 2;
            bet.isPaid = true;
        }
}

int64_t phaseNumber(const ContestProgress& progress) {
    return progress.stages * 4 + (progress.isSigning ? 2 : 0) + (progress.isFighting ? 1 : 0);
}

Replies goOn(const Championship& contest) {
    const ContestProgress progress = progressOf(contest);
    ContestEntry& own = contest.own;
    if (phaseNumber(progress) == own.toldPhase)
        return {};
    const int64_t before = std::exchange(own.toldRounds, progress.stages);
    own.toldPhase = phaseNumber(progress);
    Replies all{phaseOf(contest)};
    if (progress.isSigning && before > 0) { // a new month's
        own.isSigned = false;
        own.bets.clear();
        all.push_back(Reply(contest.packets.sign).u8(0));
    }
    if (own.isSigned && progress.isFighting && progress.stages == 0)
        all.push_back(Reply(contest.packets.start));
    if (own.isSigned && progress.stages > std::max<int64_t>(before, 0) && progress.stages > 1) {
        const int64_t fought = progress.stages - 2; // the round that has just ended
        if (isIn(contest, fought))
            all.push_back(Reply(contest.packets.upgrade)
                              .u8(isIn(contest, fought + 1))
                              .u8(0)
                              .u8(contest.isBetweenServers ? fought : fought + 1));
    }
    payBets(contest, progress.stages);
    all.add(household.tell());
    return all;
}

const Happening months([] {
    Replies all;
    if (household.heroes.empty()) // nobody has logged in
        return all;
    for (const Championship& contest : CONTESTS)
        all.add(goOn(contest));
    return all;
});

// --- Requests

[[maybe_unused]] const bool isAnswered = [] {
    for (const Championship& contest : CONTESTS) {
        auto answer = [&](int64_t packetId, Replies (*reply)(const Championship&, BuffPacket&)) {
            preparedAnswers()[packetId] = [&contest, reply](BuffPacket& request) { return reply(contest, request); };
        };
        const auto& packets = contest.packets;
        answer(packets.sign, [](const Championship& contest, BuffPacket&) {
            contest.own.isSigned = progressOf(contest).isSigning && ownLevel() >= contest.signLevel;
            return Replies(Reply(contest.packets.sign).u8(contest.own.isSigned));
        });
        answer(packets.list,
               [](const Championship& contest, BuffPacket& request) { return bracket(contest, request.ReadUInt8()); });
        answer(packets.node, [](const Championship& contest, BuffPacket& request) {
            const int64_t group = request.ReadUInt8(), round = request.ReadUInt8();
            return match(contest, group, round, request.ReadUInt8());
        });
        answer(packets.player, [](const Championship& contest, BuffPacket& request) {
            return playerInfo(contest, readPlayer(contest, request));
        });
        answer(packets.openBet, [](const Championship& contest, BuffPacket& request) {
            const int64_t group = request.ReadUInt8();
            return openBet(contest, group, request.ReadUInt8());
        });
        answer(packets.bet, placeBet);
        answer(packets.bets, [](const Championship& contest, BuffPacket&) { return ownBets(contest); });
        answer(packets.record, [](const Championship& contest, BuffPacket&) { return ownRecord(contest); });
        answer(packets.rank, [](const Championship& contest, BuffPacket&) { return ranking(contest); });
        answer(packets.report, [](const Championship& contest, BuffPacket& request) {
            return answerReport(contest, request.ReadUInt32());
        });
    }
    return true;
}();

} // namespace

// Who is strong enough has signed up, unless there is still time to.
Replies startingChampionships(int64_t playerLevel) {
    Replies all;
    for (const Championship& contest : CONTESTS) {
        const ContestProgress progress = progressOf(contest);
        contest.own = {.isSigned = playerLevel >= contest.signLevel && !progress.isSigning,
                       .toldPhase = phaseNumber(progress),
                       .toldRounds = progress.stages};
        all.push_back(phaseOf(contest));
        all.push_back(Reply(contest.packets.sign).u8(contest.own.isSigned));
    }
    return all;
}

} // namespace localserver
