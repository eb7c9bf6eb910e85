// The rules of convoys: what each grade earns, what is left of today's tries, and the pool of dragon coins that summons
// the queen. Those on the road are escortConvoys'.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <string>
#include <vector>

using native::BuffPacket;

namespace escortData {

constexpr int64_t WORST_GRADE = 1, BEST_GRADE = 5; // the best is called Pellam

struct Grade {
    int64_t id = 0;
    int64_t money = 0;         // gold for each level of its owner
    int64_t shengwang = 0;     // prestige
    int64_t shijian = 0;       // minutes on the road
    int64_t shuaxin_gailv = 0; // percent of the refreshes that bring it
};
const Grade* getGrade(int64_t id); // none for one that the table lacks

struct Reward {
    int64_t gold = 0;
    int64_t prestige = 0;
};
Reward getReward(const Grade& grade, int64_t level); // for a convoy that arrives today
Reward getLoot(int64_t grade, int64_t ownerLevel, int64_t robberLevel);
bool isWeekend(); // when convoys earn twice as much

// --- What is left of today, and the prices in dragon coins
int64_t getQujingNum(); // convoys to send
int64_t getLanjieNum(); // robberies
int64_t getHsCdValue(); // seconds until the next convoy
int64_t getLjCdValue(); // and until the next robbery
int64_t getRefeshGold();
int64_t getPellamGold();
constexpr int64_t INSPIRATION_PRICE = 15;

// --- What the server says of the player's next convoy
int64_t getCurrentGrade();
void setCurrentGrade(int64_t grade);
void receiveEscortRefresh(BuffPacket& packet);
int64_t getGuWu(); // inspiration in percent
void setGuWu(int64_t value);

// --- The queen's pool, into which all players pay
constexpr int64_t FULL_POOL = 500;
struct Pool {
    int64_t value = 0;
    int64_t queenTime = 0; // when the queen leaves, on the server's clock; 0: she isn't here
    struct Contributor {
        std::string nickname;
        int64_t consumption = 0;
        int64_t headIcon = 0;

        friend bool operator==(const Contributor&, const Contributor&) = default;
    };
    std::vector<Contributor> contributors;

    friend bool operator==(const Pool&, const Pool&) = default;

    int64_t room() const { return value < FULL_POOL ? FULL_POOL - value : 0; }
    int64_t secondsLeft() const; // of the queen's visit
    bool isQueenHere() const { return room() == 0 && secondsLeft() > 0; }
};
const Pool& getPool();
void receiveCurentContribution(BuffPacket& packet);
std::string queenTimeLeft(); // "09:05", an hour at most

constexpr const char* NewGrade = "NewGrade";
constexpr const char* NewInspiration = "NewInspiration";
constexpr const char* NewPool = "NewPool";
EventBus& events();

} // namespace escortData
