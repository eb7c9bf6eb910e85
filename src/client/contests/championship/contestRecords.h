// What a championship's server tells, as its windows get it. Rounds and pairs count from 1 unless they are called an
// index; groups, which each have a bracket of their own, from 0.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

// A player as the server of the contest names him: by a handle, between servers by "id,server".
struct Contender {
    int64_t handle = 0;
    std::string text;

    bool isNobody() const { return handle == 0 && text.empty(); }
    auto operator<=>(const Contender&) const = default;
};

struct Contestant {
    Contender playerID;
    std::string playerName;
    int64_t templateID = 0; // of his main hero, where there is a picture of him
    int64_t lv = 0, shengwang = 0;

    bool isPresent() const { return !playerID.isNobody(); }
};

struct ContestPair {
    Contestant playerA, playerB; // one may be absent
    int64_t round = 0, group = 0;
};

struct Bracket {
    static constexpr int64_t FINAL = 5;

    std::vector<std::vector<ContestPair>> rounds; // as far as they are known, without empty pairs
    Contestant finalistA, finalistB;
    Contestant champion;

    const std::vector<ContestPair>& pairsOf(int64_t round) const;
    bool getPlayWinRecord(const std::string& name, int64_t round) const; // whether he has come so far
};

struct Match { // best of five
    static constexpr size_t MOST_FIGHTS = 5;
    static constexpr int64_t WINS = 3;

    struct Fight {
        int64_t reportID = 0;
        bool isWonByA = false;
    };
    Contestant playerA, playerB;
    std::vector<Fight> fights;

    int64_t winNum(bool ofA) const;
};

struct ContestBet {
    int64_t gameType = 0; // the group
    int64_t pair = 0;     // an index
    Contender playerID;
    std::string playerName;
    int64_t moneyNum = 0; // copper
};

struct PastBet : ContestBet { // without its pair
    enum Result { Won, Lost, Undecided };

    int64_t round = 0; // an index
    int64_t resultID = Undecided;
};

struct OwnMatch {
    int64_t reportID = 0;
    int64_t gameType = 0; // the stage that it belongs to
    int64_t round = 0;
    Contestant opponent;
    bool isWon = false;
};

struct OwnStanding {
    int64_t gameType = 0; // absent between servers
    int64_t round = 0;
    int64_t remainNum = 0;
};

struct RankedPlayer {
    Contender playerID;
    std::string playerName;
    int64_t price = 0;
};
