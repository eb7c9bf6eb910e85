#include "client/arena/arenaData.h"

#include "client/unbuilt.h"

namespace arenaData {

void regNetHandler() { unbuilt("arenaData.regNetHandler"); }

} // namespace arenaData
