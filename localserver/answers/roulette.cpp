#include "localserver/answers/roulette.h"

#include "base/lib/Common.h"
#include "client/luck/gamble/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"

#include <random>

namespace localserver {

using namespace NetPacketID;
using Stake = Roulette::Stake;
using Round = Roulette::Round;

namespace {

enum Phase : int64_t { Bet = 1, Wait = 2, Lottery = 3, Result = 4 };
enum Type : int64_t { Symbol = 1, Colour = 2 };

struct Odds {
    int64_t symbol, multiple, weight;
    bool isColoured = true;
};
constexpr Odds ODDS[] = {{1, 15, 6}, {2, 10, 9}, {3, 8, 11},       {4, 6, 15},
                         {5, 4, 22}, {6, 3, 30}, {7, 0, 4, false}, {8, 35, 3, false}};
constexpr int64_t COLOUR_MULTIPLE = 2;

int64_t multipleOf(const Stake& stake) { // 0: nobody can bet on that
    if (stake.type == Colour)
        return stake.id == 1 || stake.id == 2 ? COLOUR_MULTIPLE : 0;
    const auto odds = std::ranges::find(ODDS, stake.id, &Odds::symbol);
    return stake.type == Symbol && odds != std::end(ODDS) ? odds->multiple : 0;
}

struct Moment {
    int64_t draw;
    Phase phase;
    int64_t left; // seconds of the phase
};
Moment now() {
    constexpr std::pair<Phase, int64_t> ENDS[] = {{Bet, 25}, {Wait, 30}, {Lottery, 40}, {Result, DRAW_SECONDS}};
    const int64_t seconds = engine::clock::deviceSeconds(), at = seconds % DRAW_SECONDS;
    const auto* phase = ENDS;
    while (phase->second <= at)
        ++phase;
    return {seconds / DRAW_SECONDS, phase->first, phase->second - at};
}

Reply ownRounds() {
    Reply reply(PID_GAMBLE_MY_BET_INFO);
    reply.u8(static_cast<int64_t>(roulette.rounds.size()));
    for (const Round& round : roulette.rounds)
        reply.text(round.time).u32(round.stakedGold()).u32(round.stakedLongBi()).u32(round.gold).u32(round.longBi);
    return reply;
}

// Once the ring has stopped, as the purse tells what was drawn.
Replies settle() {
    constexpr size_t TOLD = 10;
    const Moment moment = now();
    if (!roulette.open || (roulette.open->draw == moment.draw && moment.phase < Result))
        return {};
    Round round = *std::exchange(roulette.open, std::nullopt);
    const Drawn drawn = drawnIn(round.draw);
    for (const Stake& stake : round.stakes)
        if (stake.id == (stake.type == Symbol ? drawn.symbol : drawn.colour)) {
            round.gold += stake.gold * multipleOf(stake);
            round.longBi += stake.longBi * multipleOf(stake);
        }
    purse.gold += round.gold;
    purse.dragonCoins += round.longBi;
    roulette.rounds.insert(roulette.rounds.begin(), round);
    if (roulette.rounds.size() > TOLD)
        roulette.rounds.pop_back();
    return household.tell(ownRounds());
}

const Happening draws(settle); // also once the player has left the table

Reply& writeOther(Reply& reply) {
    static const std::pair<int64_t, const char*> PEOPLE[] = {
        {201, "Seri Ayu"}, {202, "Tok Guru"}, {203, "Lela"}, {204, "Awang"}, {205, "Dewi"}};
    constexpr int64_t GOLD_CHIP = 10'000, COIN_CHIP = 5;
    const auto& [id, name] = PEOPLE[randomBetween(0, std::size(PEOPLE) - 1)];
    return reply.text(name).u64(7, id).u32(GOLD_CHIP * randomBetween(0, 20)).u32(COIN_CHIP * randomBetween(1, 30));
}

const Prepared toggling(PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS, [](BuffPacket& request) {
    constexpr int64_t ENTER = 0, OPEN = 1, EARLIER = 12, GUESTS = 4;
    roulette.isWatched = request.ReadUInt8() == ENTER;
    if (!roulette.isWatched)
        return Replies{};
    Reply reply(PID_GAMBLE_TOGGLE_GAMBLE_SYSTEM_STATUS);
    reply.u8(OPEN).u8(EARLIER);
    for (int64_t back = EARLIER; back > 0; --back) {
        const Drawn drawn = drawnIn(now().draw - back);
        reply.u8(drawn.symbol).u8(drawn.colour);
    }
    Reply others(PID_GAMBLE_OTHER_PLAYER_BET_INFO);
    others.u8(GUESTS);
    for (int64_t i = 0; i < GUESTS; ++i)
        writeOther(others);
    return Replies{reply, ownRounds(), others};
});

const Prepared status(PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS, [](BuffPacket&) {
    Replies all = settle();
    const Moment moment = now();
    Reply reply(PID_GAMBLE_QUERY_GAMBLE_SYSTEM_STATUS);
    reply.u8(moment.phase).u8(moment.left);
    const Drawn drawn = drawnIn(moment.draw);
    if (moment.phase >= Lottery)
        reply.u8(drawn.symbol).u8(drawn.colour);
    if (moment.phase == Result) {
        const bool hasPlayed = !roulette.rounds.empty() && roulette.rounds.front().draw == moment.draw;
        const Round round = hasPlayed ? roulette.rounds.front() : Round{};
        reply.i32(round.gold - round.stakedGold()).i32(round.longBi - round.stakedLongBi());
    }
    all.push_back(reply);
    return all;
});

const Prepared betting(PID_GAMBLE_BET, [](BuffPacket& request) {
    enum Answer : int64_t { Accepted = 0, NoGold = 1, Rejected = 2 };
    const Moment moment = now();
    Round round{.draw = moment.draw, .time = getOsDate("%d/%m %H:%M")};
    bool isSound = !roulette.open && moment.phase <= Wait;
    for (int64_t left = request.ReadUInt8(); left > 0; --left) {
        Stake stake{.type = request.ReadUInt8()};
        stake.id = request.ReadUInt8();
        stake.longBi = request.ReadUInt32();
        stake.gold = request.ReadUInt32();
        isSound = isSound && multipleOf(stake) > 0;
        round.stakes.push_back(stake);
    }
    if (!isSound || round.stakes.empty() || round.stakedLongBi() > purse.dragonCoins)
        return Replies(Reply(PID_GAMBLE_BET).u8(Rejected));
    if (!pay(purse.gold, round.stakedGold()))
        return Replies(Reply(PID_GAMBLE_BET).u8(NoGold));
    pay(purse.dragonCoins, round.stakedLongBi());
    roulette.open = round;
    return household.tell(Reply(PID_GAMBLE_BET).u8(Accepted));
});

const Happening guests([]() -> Replies {
    if (!roulette.isWatched || now().phase != Bet)
        return {};
    Reply reply(PID_GAMBLE_OTHER_PLAYER_BET_INFO);
    reply.u8(1);
    return writeOther(reply);
});

const EachLogin afresh([](const PlayerData&) { roulette = {}; });

} // namespace

int64_t Round::stakedGold() const {
    int64_t sum = 0;
    for (const Stake& stake : stakes)
        sum += stake.gold;
    return sum;
}

int64_t Round::stakedLongBi() const {
    int64_t sum = 0;
    for (const Stake& stake : stakes)
        sum += stake.longBi;
    return sum;
}

Drawn drawnIn(int64_t draw) {
    std::mt19937 dice(static_cast<unsigned>(draw));
    std::vector<int64_t> weights;
    for (const Odds& odds : ODDS)
        weights.push_back(odds.weight);
    const Odds& drawn = ODDS[std::discrete_distribution<size_t>(weights.begin(), weights.end())(dice)];
    return {drawn.symbol, drawn.isColoured ? std::uniform_int_distribution<int64_t>(1, 2)(dice) : 0};
}

} // namespace localserver
