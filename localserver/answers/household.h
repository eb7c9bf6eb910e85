// What the one player owns; each login starts it afresh. An answer changes it as it likes and then tells of it: all
// that has changed since the last time goes first, the result last, as the real server does.
//
//     static const Prepared wheel(kSpinID, [](BuffPacket&) {
//         if (!pay(purse.gold, 300))
//             return Replies(Reply(kSpinID).u8(1));
//         household.give(6150, 2);
//         return household.tell(Reply(kSpinID).u8(0));
//     });
#pragma once

#include "localserver/answers.h"

#include <array>
#include <string>

namespace localserver {

struct Purse {
    int64_t gold = 128450, dragonCoins = 960, prestige = 1200, stamina = 120;
    int64_t experience = 5300;    // that talents cost
    int64_t soul = 0;             // that the martial soul costs
    int64_t advancement = 30;     // points that a partner's next step costs
    int64_t awards = 0b100010001; // that wait, a bit for each kind: the daily salary, the arena's, dragon shards
    bool operator==(const Purse&) const = default;
};
inline Purse purse;
bool pay(int64_t& money, int64_t price); // false, and nothing taken, when there is less

struct Item {
    int64_t id = 0; // its own
    int64_t templeId = 0;
    int64_t count = 1;
    int64_t refiningLevel = 0, enchantingLevel = 0;
    std::vector<std::pair<int64_t, int64_t>> crystals; // properties and their values
    std::vector<std::pair<int64_t, int64_t>> sockets;  // 0 locked, 1 empty, 2 with a gem; and the gem
    int64_t cardStatus = 0;                            // of a transformation card: 1 once it is activated
    bool operator==(const Item&) const = default;
};
using Slots = std::map<int64_t, Item>; // by position, worn pieces by their category

struct Hero {
    std::string name;
    bool isMain = false;
    int64_t level = 1;
    bool isInTeam = true;
    int64_t exp = 0, maxExp = 0;
    int64_t strength = 0, skill = 0, intellect = 0; // with what he was trained in
    int64_t receivedBy = 0, inheritedFrom = 0;      // imparts
    int64_t advancedLevel = 0;
    int64_t hp = 0, combatPower = 0; // beside what his level and his equipment make of him
    Slots worn;
    std::map<int64_t, int64_t> eaten; // potions
    std::array<int64_t, 3> trained{}; // in strength, skill and intellect
};

void train(Hero& hero, const std::array<int64_t, 3>& trained); // in place of what he was trained in before
void eat(Hero& hero, int64_t potion);                          // each further one of a kind gives less
Hero newHero(int64_t templeId, int64_t level = 1);             // as the tavern lists him
int64_t lifeOf(const Hero& hero);
constexpr int64_t POWER_OF_A_LEVEL = 200;
int64_t combatPowerOf(const Hero& hero);

int64_t stackOf(int64_t templeId); // how many lie in one slot

struct Household {
    Slots bag, warehouse;
    int64_t bagSlots = 60, warehouseSlots = 32; // that are open
    std::map<int64_t, Hero> heroes;             // by template
    std::map<int64_t, int64_t> lineup;          // who fights, by place: the field's nine from 0 on, then the substitute

    // Into the bag, onto stacks that have room. False, and nothing given, when it doesn't fit.
    bool give(int64_t templeId, int64_t count = 1);
    bool take(int64_t templeId, int64_t count = 1); // out of the bag; false, and nothing taken, when there are fewer
    int64_t count(int64_t templeId) const;          // in the bag
    bool use(int64_t templeId, int64_t count = 1);  // the same, but also out of the warehouse
    int64_t countAll(int64_t templeId) const;       // with the warehouse

    Item* find(int64_t itemId); // wherever it is
    void remove(int64_t itemId, int64_t count = 1);
    // Between any two places, also of worn pieces: what lies there comes back, equal items stack.
    void move(Slots& from, int64_t pos, Slots& to, int64_t target);
    int64_t freeSlot(const Slots& slots) const; // -1 when all are taken
    Item newItem(int64_t templeId, int64_t count = 1);

    int64_t learnt = 0;          // power of the team: talents, the martial soul, enchantments, stars
    int64_t combatPower() const; // of the team
    std::vector<std::pair<int64_t, int64_t>> transformed; // what a card in use gives: properties and values

    void enlist(int64_t heroId); // a new one, or one who comes back; he takes a free place of the line-up

    Replies teach(int64_t experience); // each hero of the team, and tells of it
    Reply teach(int64_t heroId, int64_t experience);

    Replies tell(const Reply& result); // what has changed, then the result
    Replies news;                      // that goes out with it
    Replies tell();
    // Where the client works out from the result what has become of an item.
    void changeUntold(Item& item, const std::function<void(Item&)>& change);
    Replies tellAll(); // as a login does, but for the list of heroes

  private:
    struct Told { // what the client knows
        Slots bag, warehouse;
        std::map<int64_t, Slots> worn;
        std::map<int64_t, int64_t> lives; // of the heroes
        Purse purse;
        int64_t combatPower = 0;
    };
    Told now() const;

    int64_t lastItem_ = 9000;
    Told told_;
};
inline Household household;
int64_t playerLevel();              // of the main role
int64_t worthOf(const Slots& worn); // in a battle

constexpr int64_t COMPANION = 1515; // who fights beside the main role
Household startingHousehold(int64_t role, const std::string& nick, int64_t level);
Reply partnerList();
Reply eatenPotions(); // by all of them
Reply lineup();
Reply wornList();
Reply itemList(int64_t inventory, const Slots& slots, int64_t capacity); // 1 bag, 2 warehouse

} // namespace localserver
