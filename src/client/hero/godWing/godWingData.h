// The wing of the main role: what the server says of it, what it adds to him, and the requests that let it grow.
#pragma once

#include "native/BuffPacket.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>

using native::BuffPacket;

namespace godWingData {

constexpr int64_t FRAGMENT = 6360; // the item that strengthens it
constexpr int64_t TOP_LEVEL = 9;

struct WingState {
    bool status = false; // whether it is activated
    int64_t u2WingLvl = 1;
    int64_t u2StarNumber = 0; // gained in this level
    int64_t u4StarExp = 0;    // towards the next one
};
const WingState* getGodWingData(); // none before the server has told

int64_t fragmentsInBag();

int64_t getStarCountByLev(int64_t level);
std::string getWingNameByLev(int64_t level);
int64_t getStarExpMax(); // that the next star needs

// HP, attack, defence, skill attack, skill defence; a mage's attack and defence are magic.
using Property = std::array<int64_t, 5>;
bool isMage();
Property computeWingProperty(); // what the wing adds, nothing until it is activated
std::optional<Property> addProperty(int64_t from, int64_t to, bool levels); // between two levels, or two rows of stars

// --- Requests. The first one's answer opens the wing screen.
void wingBeginRequest();
void wingActivateRequest();
enum class Strengthening { Normal = 0, Advanced = 1 };
void wingStrengthenRequest(Strengthening kind);
void wingLevelUpRequest();
void wingBuyFragmentRequest(int64_t count);
void wingUpdateRequest(int64_t wingId); // of playerInfo; nothing for 0
void wingUpdateImageRequest(int64_t playerId, int64_t level);

void wingBeginReceive(BuffPacket& packet);
void wingActivateReceive(BuffPacket& packet);
void wingStrengthenReceive(BuffPacket& packet);
void wingLevelUpReceive(BuffPacket& packet);
void wingBuyFragmentReceive(BuffPacket& packet);
void wingUpdateReceive(BuffPacket& packet);

} // namespace godWingData
