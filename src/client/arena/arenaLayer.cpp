#include "client/arena/arenaLayer.h"

#include "base/unbuilt.h"

namespace arenaLayer {

bool IsInit() { return unbuilt<bool>("arenaLayer.IsInit"); }
void changeTimesLabel() { unbuilt("arenaLayer.changeTimesLabel"); }

} // namespace arenaLayer
