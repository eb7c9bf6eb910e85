// Masters and their captives, the player among them; each login starts them afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct Person {
    int64_t id = 0;
    std::string name;
    int64_t level = 20, role = 1501;
    enum { Stranger, Friend, Beaten, FormerMaster } to = Stranger; // the player, who finds him in the list for it
    int64_t master = 0;                                            // another person, the player, or nobody
    int64_t since = 0;                                             // he has him
    bool isTormented = false, isPacified = false;                  // once in a captivity
};

struct Jail {
    int64_t cells = 3;                 // that are open
    int64_t captures = 5, rescues = 3; // left today
    int64_t nextRobbery = 0;           // a rival takes nobody away before
    std::vector<Person> people;
    std::vector<std::string> log; // the latest first

    Person* find(int64_t id);
    std::vector<Person*> captives();                      // the player's
    void note(const std::string& event, int64_t ago = 0); // in seconds
};
inline Jail jail;
Replies triesLeft(); // to capture and to rescue

} // namespace localserver
