// What is known of a championship, its requests, and the packets that it answers with.
#pragma once

#include "client/contests/championship/ContestModule.h"
#include "client/contests/championship/contestRecords.h"
#include "engine/node.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

class ContestData : public ContestModule {
  public:
    using ContestModule::ContestModule;
    void forget() { known_ = {}; }

    // --- What is known
    bool getOpenSystem() const; // whether this server holds one
    bool getOnGame() const;     // a round is being fought
    bool getSigned() const { return known_.isSigned; }
    bool isNowRound(int64_t round) const;
    bool getCanGamble(int64_t round) const;
    std::vector<int64_t> getGambleList() const;                                   // the three stakes of this round
    const std::optional<ContestBet>& getGambleInfo() const { return known_.bet; } // of this round
    const std::vector<OwnMatch>& getMyRecordList() const { return known_.ownMatches; }

    // --- Requests
    void sendSignPacket() const;
    void sendCheckListPacket(int64_t group) const; // its bracket
    void sendCheckInfoPacket(const Contender& player) const;
    void sendGamblePacket(int64_t group, int64_t pairIndex, const Contender& player, int64_t stakeIndex) const;
    void sendCheckGamblePacket() const; // the player's bets
    void sendMyRecordPacket();
    void sendCheckRankPacket() const;

    // Nothing else can be opened until these are answered.
    void sendCheckNodePacket(int64_t group, int64_t roundIndex, int64_t pairIndex); // opens the report
    void sendOpenGamblePacket(int64_t group, int64_t pairIndex);                    // fills the open bet window

    // Replays a fight. The result dialog says in the end what was set before.
    void sendReportPacket(int64_t reportID);
    void setFightResult(const std::string& text) { known_.fightResult = text; }

    // --- Packets that may come at any time
    void receiveOnGamePacket(BuffPacket& packet);
    void receiveSignPacket(BuffPacket& packet);
    void receiveStartPacket(BuffPacket& packet);
    void receiveGamblePacket(BuffPacket& packet);
    void receiveMyRecordPacket(BuffPacket& packet);
    void receiveUpgradePacket(BuffPacket& packet);
    void receivePickRewardPacket(BuffPacket& packet);

    void registerPacket(engine::Node& scene); // reads those of the bracket while its scene is open

  private:
    void receiveCheckListPacket(BuffPacket& packet);
    void receiveCheckNodePacket(BuffPacket& packet);
    void receiveOpenGamblePacket(BuffPacket& packet);
    void receiveCheckGamblePacket(BuffPacket& packet);
    void receiveCheckRankPacket(BuffPacket& packet);
    void receiveCheckInfoPacket(BuffPacket& packet);
    void keepBet(const ContestBet& bet); // of this round

    Contender readContender(BuffPacket& packet) const;
    std::string readName(BuffPacket& packet, const Contender& player) const;
    Contestant readContestant(BuffPacket& packet) const;

    struct Known {
        static constexpr int64_t CLOSED = 99;

        int64_t phase = CLOSED; // 0: no round is being fought
        bool isSigned = false;
        std::optional<ContestBet> bet;
        std::vector<OwnMatch> ownMatches;
        std::string fightResult;
    } known_;
};
