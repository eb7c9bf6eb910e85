// The tower: how far the player's run has come, what the current floor offers, and what everything costs. The server
// says which screen comes next; what that one shows has arrived before.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <string>
#include <vector>

using native::BuffPacket;
struct Reward;

namespace pandemoniumData {

constexpr size_t OPPONENTS = 3; // on each floor
constexpr int64_t FULL_STARS = 30;

enum Screen : int64_t {
    StartBuff = 1, // paid with points
    Battle = 2,
    StarBuff = 3, // paid with stars
    FloorReward = 4,
    Main = 5, // no run is under way
    BattleAgain = 6
};

struct Run {
    int64_t iType = 0;     // the Screen that the server asks for
    int64_t currCount = 0; // floors cleared
    int64_t maxLayerCount = 0, maxStarCount = 0;
    int64_t totalStarNum = 0, surplusStarNum = 0;    // stars won, and not spent yet
    int64_t physicalAttack = 0, physicalDefense = 0; // bonuses of the run, in percent
    int64_t magicAttack = 0, magicDefense = 0, hp = 0;
    int64_t resurgence = 0; // 1: the last fight is lost, and the next one needs a paid revival
};
const Run& getpmData();

struct BuffOffer {
    int64_t buffId = 0; // 0 physical attack, 1 physical defence, 2 magic attack, 3 magic defence, 4 HP
    int64_t val = 0;    // its percent and its price
};
struct BuffOffers {
    int64_t totalCount = 0;         // points to pay with
    std::vector<BuffOffer> infoTab; // the cheapest first
};
const BuffOffers& getpmBuffData();

struct Opponent {
    int64_t count = 0; // stars that he is worth
    int64_t monsterId = 0;
};
struct Opponents {
    std::vector<Opponent> infoTab;
    int64_t boxId = 0;  // an item that one of them guards; 0: none
    int64_t boxPos = 0; // who, from 0 on
};
const Opponents& getpmBattleData();

struct StarReward { // of the last five floors
    int64_t totalStarNum = 0;
    int64_t jinBi = 0, longBi = 0;
};
const StarReward& getpmRewardData();

struct Climber {
    std::string name;
    int64_t passNum = 0; // his best floor
};
struct Ranking {
    std::vector<Climber> infoTab; // the best first
    int64_t ranking = 0;          // the player's own place; 0: none
    int64_t passNum = 0;
};
const Ranking& getpmRankData();

int64_t getFightWinStarNum(); // of the latest fight; 0 until the server has said
void forgetFight();           // another one begins

// --- Rules
bool isOpen();
int64_t getRemainNum(int64_t floor); // floors from there to the next reward
int64_t getRemainCount();            // today's challenges
int64_t getUsedCount();
bool isBuy(); // another challenge may be bought today
int64_t getChallengePrice();
int64_t getFuHuoLongBiPrice(); // of the next revival
int64_t getStarPrice();
std::vector<Reward> getPassReward(int64_t floor); // what its box holds

// --- Asking. The player waits for the answer; each step ends with the question for the next screen.
void askInterface();
void enter();
void giveUp();
void buyChallenge();
void revive();
void addBuff(int64_t buffId);
void addStars();
void askRanking();

// --- Readers. The first three may come before the tower is on the screen.
void receiveBuffInfo(BuffPacket& packet);
void receiveBattleInfo(BuffPacket& packet);
void receiveRewardInfo(BuffPacket& packet);
void receiveInterfaceInfo(BuffPacket& packet);
void receiveFightResult(BuffPacket& packet);

} // namespace pandemoniumData
