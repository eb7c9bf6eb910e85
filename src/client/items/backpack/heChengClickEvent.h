// Making things of scrolls: what opens the compound panel, and what the forge does with scrolls too.
#pragma once

#include "engine/node.h"

#include <cstdint>

namespace heChengClickEvent {

void juanZhouOpen(int64_t scrollItemId);
void equipmentUp(int64_t wornItemId); // with an owned scroll, for the hero who is shown

void closeCompoundPanel();

struct Compound {
    int64_t scrollId = 0, scrollTempleId = 0;
    int64_t wornId = 0; // that it improves; 0 when it lies in the bag, or for a pill
};
void sendHeChengPack(const Compound& compound, bool pays);
bool canPayForMissing(); // the player has that right
void askToPay(const Compound& compound, engine::Node& owner);

// To the instance that drops a material. Then the window is left, once the new one is there.
constexpr const char* Event_FindInstance = "Event_FindInstance"; // carries its id
void findFuBen(int64_t instanceId, void (*leave)());

} // namespace heChengClickEvent
