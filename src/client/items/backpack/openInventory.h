// The inventory screen that is open - the bag, the warehouse or a merchant's -, as the readers of packets know it: they
// change the data, then say what to show. With none open nothing happens.
#pragma once

#include "engine/ref.h"

#include <cstdint>

class InventoryScreen;
namespace engine {
class Node;
}

namespace openInventory {

void show(const engine::Ref<InventoryScreen>& screen); // over the running scene
engine::Node* window();                                // for questions that go with it; none while all are closed

void redraw();                     // all it shows of packData and of the heroes: after a change, and after a refusal
void showPackSlot(int64_t pos);    // turns to the page of that slot
void showStorageSlot(int64_t pos); // where the warehouse shows
void heroLeft(int64_t heroId);     // his page goes, and the one before it shows

} // namespace openInventory
