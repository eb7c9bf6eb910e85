// The player's horoscopes, as the server last told of them: those in his bag and those that each hero wears. The city
// has these readers for as long as a player is there, so every screen finds them as they are.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <map>
#include <vector>

using native::BuffPacket;

struct HoroscopeRecord {
    int64_t pos = 0; // in the bag from 0 to 19, on a hero from 0 to 7
    int64_t id = 0;
    int64_t templateId = 0;
    int64_t exp = 0; // that it has gathered
    bool operator==(const HoroscopeRecord&) const = default;
};

namespace horoscopeData {

// Who has them: a hero by his template, or one of these.
constexpr int64_t BAG = 0, FIELD = 9999; // where those just hunted wait
constexpr int64_t BAG_CELLS = 20, HERO_SLOTS = 8;

// Some templates are special: one that can only be sold, one that needs no place in the bag, and one that gives
// experience and adds nothing.
constexpr int64_t FADED = 0, SHARD = 1, NEBULA = 362;
constexpr int64_t FULL_LEVEL = 10; // which takes in nothing more

using Horoscopes = std::map<int64_t, HoroscopeRecord>; // by position
const Horoscopes& of(int64_t owner);                   // none of the field
bool isBagFull();
constexpr int64_t levelOfSlot(int64_t pos) { return 10 * pos + 20; } // at which a hero may use it

// Each change is an event of the player's bus.
constexpr const char* CHANGED = "Event_Horoscopes"; // carries a Change
struct Change {
    enum Kind { Listed, Added, Gone } kind = Listed;
    int64_t owner = BAG;
    std::vector<int64_t> ids; // of those that nobody had before, or that have gone
};
constexpr const char* FRAGMENTS = "Event_HoroscopeFragments";

void receiveWorn(BuffPacket& packet); // all heroes'
void receiveList(BuffPacket& packet); // one owner's
void receiveAdded(BuffPacket& packet);
void receiveGone(BuffPacket& packet);
void receiveFragments(BuffPacket& packet);

} // namespace horoscopeData
