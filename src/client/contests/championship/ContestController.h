// The phase of a championship, by the game server's clock and its word that a round is being fought, and the menu's
// entry, which opens what suits the phase. The phase changes when the server speaks, not by itself.
#pragma once

#include "base/lib/Common.h"
#include "client/contests/championship/ContestModule.h"
#include "engine/timers.h"

#include <array>

using ContestDates = std::array<int64_t, 7>;

class ContestController : public ContestModule {
  public:
    using ContestModule::ContestModule;

    // The numbers of the rounds, 1 to 5, are those of the bracket. While none is fought, the next one is meant.
    enum Phase : int64_t { Elimin, TOP16, TOP8, TOP4, TOP2, TOP1, NONE, SIGN };
    void setPhase();
    int64_t getPhase() const { return phase_; }
    void forget();

    // --- The menu's entry
    void tellMenu() const; // that it shows something else now
    bool getSystemOpen() const;
    bool getMenuFlashing() const;
    void setMenuString(Node& entry) const; // a caption under its icon
    void openWin();

    // --- What the windows tell, in the game server's zone
    std::string getGameDescribe() const;                   // "" before the elimination
    std::vector<std::string> getShowRoundTimeList() const; // when the five fights of a day begin
    int64_t getRoundDot() const;                           // which of them it is the hour of; beyond them: none
    std::vector<std::string> signRuleDataList() const;     // the dates of the rules
    int64_t getMyList() const;                             // the player's own group, from 1

  private:
    ContestDates dates() const;
    int64_t phaseAt(int64_t now) const;
    void checkCanSign();
    int64_t firstHour() const;

    int64_t phase_ = NONE;
    engine::TimerHandle checking_ = 0;
};
