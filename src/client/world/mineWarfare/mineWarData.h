// The rules of the mine war: where the mines are, what they yield at the player's level, and how long one may be held.
// Each level band has two or three areas of twenty mines.
#pragma once

#include "base/lib/Common.h"
#include "base/staticData/challengeTables.h"

#include <map>

namespace mineWarData {

enum MineType : int64_t { Iron = 1, Silver, Gold, Diamond };

struct Mine {
    int64_t area = 1;
    int64_t type = Iron;
    int64_t number = 1; // in its area, among those of its type

    auto operator<=>(const Mine&) const = default;
};

// --- The map
struct Place {
    int64_t type, number;
    Vec2 position; // on the background, of the picture's lower left corner
};
const std::vector<Place>& getPosTab(int64_t area);
std::string getPicTab(int64_t type); // its picture
Color3 getColorTab(int64_t type);    // of its name

// --- The player's level band
struct Band {
    int64_t levelType = 0; // by which the server knows it
    int64_t lowest = 0, highest = 0;
    int64_t areas = 2;
    std::map<int64_t, int64_t> output; // coins a minute, by type

    int64_t getMineOutputInfo(int64_t type) const;
};
std::optional<Band> getLevelArea(const ById<commonData::MineArea>& table, int64_t level); // none: no band holds it

// --- Holding a mine
struct Occupation {
    int64_t begin = 0;
    int64_t attacks = 0;    // each one shortens it
    int64_t lastAttack = 0; // 0: none yet

    int64_t secondsLeft() const;
    int64_t secondsProtected() const; // from being plundered
    int64_t coins(int64_t perMinute) const;
};

struct Holder {
    int64_t playerID = 0;
    std::string name;
    int64_t level = 0;
    std::string guild;
};
using Holders = std::map<Mine, Holder>;

// A place among the player's own mines.
struct Slot {
    enum Status : int64_t { Locked = 0, Free = 1, Holding = 2 };
    int64_t status = Locked;
    Mine mine;
    Occupation occupation;

    bool holds() const { return status == Holding && occupation.secondsLeft() > 0; }
    bool isFree() const { return status == Free || (status == Holding && !holds()); }
};

struct Holdings {
    int64_t plundersToBuy = 0, occupationsToBuy = 0; // today
    std::vector<Slot> slots;
    std::vector<std::pair<int64_t, int64_t>> production; // coins by type
};

// --- Battles
struct Defender {
    int64_t templateID = 0;
    int64_t hp = 0, fullHp = 0;
};

struct Fight {
    int64_t time = 0;
    int64_t challengerID = 0;
    std::string challengerName;
    int64_t holderID = 0;
    std::string holderName;
    int64_t winnerID = 0;
    std::string reportID;
    bool isPlunder = false; // otherwise it was for the mine itself
    int64_t coins = 0;      // that the holder has lost
};

} // namespace mineWarData
