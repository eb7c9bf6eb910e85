#include "client/treasureHouse/treasure.h"

#include "client/unbuilt.h"

namespace treasure {

void createWindow() { unbuilt("treasure.createWindow"); }

} // namespace treasure
