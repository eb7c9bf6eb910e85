// One match of a guild war, as the server last told it: the two guilds, who of their members is still in it, the fights
// so far and the winner. Both wars fill it, each from its own packets (GuildWarFightData, GuildGVGWarFightData).
#pragma once

#include "native/BuffPacket.h"

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

using native::BuffPacket;

class WarMatch {
  public:
    struct Guild {
        int64_t id = 0; // on its own server
        std::string name;
        std::string serverName; // "" in the server's own war, as is the next
        std::string serverID;   // only the bracket tells it
        std::optional<int64_t> totalStar;
        bool isSameAs(const Guild& other) const { return id == other.id && serverName == other.serverName; }
    };
    struct Player {
        int64_t id = 0;
        std::string name;
        int64_t fightingCapacity = 0;
        bool isSurvival = true;
    };
    struct Fight {
        std::string id;
        std::string winPlayerName, losePlayerName;
        std::string winServerName, loseServerName;
        std::optional<int64_t> gainStarNum; // where stars decide
        bool selfWin = true;                // the one who challenged
    };

    explicit WarMatch(int64_t round = 0, int64_t group = 0) // 0: outside of the bracket
        : round_(round)
        , group_(group) {}

    int64_t getRound() const { return round_; }
    int64_t getGroup() const { return group_; }

    // --- Sides are 1 and 2. There are no guilds before the first answer.
    bool isKnown() const { return !guilds_[0].name.empty() || !guilds_[1].name.empty(); }
    const Guild& guild(int64_t side) const { return guilds_.at(side - 1); }
    const std::string& getGuildName(int64_t side) const { return guild(side).name; }
    const std::string& getServerName(int64_t side) const { return guild(side).serverName; }
    std::optional<int64_t> getTotalStar(int64_t side) const { return guild(side).totalStar; }
    const std::vector<Player>& getSortedPlayerList(int64_t side) const {
        return players_.at(side - 1);
    } // strongest first
    std::optional<int64_t> getWinGuildIndex() const { return winGuildIndex_; }
    const Guild* winner() const { return winGuildIndex_ ? &guild(*winGuildIndex_) : nullptr; }

    // --- A fight never changes once it is known.
    const std::vector<std::string>& getFightIDList() const { return fightIds_; } // in the order of their first mention
    const Fight* getFightInfo(const std::string& fightId) const;

    void update(const WarMatch& news); // the same match, told anew

  protected:
    struct News {
        std::array<Guild, 2> guilds;
        std::array<std::vector<Player>, 2> players;
        std::vector<Fight> fights;
    };
    static std::vector<Player> readPlayers(BuffPacket& packet);
    void take(News news); // all of an answer at once
    void decideWinner();  // by the strongest player of each side

  private:
    int64_t round_, group_;
    std::array<Guild, 2> guilds_;
    std::array<std::vector<Player>, 2> players_;
    std::map<std::string, Fight> fights_;
    std::vector<std::string> fightIds_;
    std::optional<int64_t> winGuildIndex_;
};
