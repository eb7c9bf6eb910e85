#include "client/backpack/openInventory.h"

#include "base/unbuilt.h"

namespace openInventory {

void redraw() { unbuilt("openInventory.redraw"); }
void showPackSlot(int64_t) { unbuilt("openInventory.showPackSlot"); }
void showStorageSlot(int64_t) { unbuilt("openInventory.showStorageSlot"); }
void heroLeft(int64_t) { unbuilt("openInventory.heroLeft"); }

} // namespace openInventory
