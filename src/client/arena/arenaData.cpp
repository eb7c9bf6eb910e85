#include "client/arena/arenaData.h"

#include "base/unbuilt.h"

namespace arenaData {

void regNetHandler() { unbuilt("arenaData.regNetHandler"); }

} // namespace arenaData
