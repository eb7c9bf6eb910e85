// The treasure house: what can be won there, what has been won, and the warehouse in which it waits for the player.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

namespace engine {
class Node;
}

namespace treasureData {

constexpr int64_t KEY = 6151;       // pays for a single draw
constexpr int64_t WARE_SLOTS = 200; // of the warehouse, counted from 1
constexpr size_t SHOWN_PRIZES = 18; // two rows
constexpr size_t BEST_PRIZES = 2;   // one at each end of them

enum class DrawKind { One = 0, Ten = 1, Fifty = 2 };

struct Prize {
    int64_t itemID = 0, num = 0;
    int64_t rand = 0; // the higher, the further to the front
};
struct Find { // of any player
    std::string name;
    Prize prize;
};

// --- What can be won, and for how many dragon coins
int64_t getCost(DrawKind kind);
const std::vector<Prize>& getShowList();
std::vector<Prize> getBestList();

// --- What has been won, the latest last
const std::vector<Find>& getMessages();
const std::vector<std::vector<Prize>>& getRecords(); // the player's own draws
const std::map<int64_t, Prize>& getWareData();       // by slot
bool hasFiftyBonus();                                // the next fifty-fold draw brings something more

// --- Requests. They go on once the answer has changed the above; what the server refuses is said here.
using Done = std::function<void()>;
void sendOpenPacket(Done done); // the others come after it
void sendExplorePacket(engine::Node& window, DrawKind kind, Done done);
void sendPickPacket(engine::Node& window, int64_t slot, Done done); // into the bag
void sendPickAllPacket(engine::Node& window, Done done);
void sendExchangePacket(engine::Node& window, int64_t from, int64_t to, Done done);
void sendOrderPacket(engine::Node& window, Done done);

} // namespace treasureData
