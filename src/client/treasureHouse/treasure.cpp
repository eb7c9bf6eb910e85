/*
 * createWindow hands its qualified name to unbuilt and does nothing more.
 */
#include "client/treasureHouse/treasure.h"

#include "base/unbuilt.h"

namespace treasure {

void createWindow() { unbuilt("treasure.createWindow"); }

} // namespace treasure
