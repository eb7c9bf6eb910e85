// What the player's own matches say: those of each stage are counted, and too many losses in one eliminate him.
#pragma once

#include "client/contests/championship/contestRecords.h"

#include <map>

struct Contest;

class OwnRecord {
  public:
    OwnRecord(const Contest& contest, const std::vector<OwnMatch>& matches);

    const std::vector<std::string>& names() const { return names_; } // of the matches: "Saringan 3"
    std::string summary(const OwnStanding& now) const;               // where he stands; "" while none is held

  private:
    bool isBeatenIn(int64_t stage) const;
    std::string onThisServer(const OwnStanding& now) const;
    std::string betweenServers(const OwnStanding& now) const;

    const Contest& contest_;
    std::vector<std::string> names_;
    std::map<int64_t, int64_t> losses_; // by stage
};
