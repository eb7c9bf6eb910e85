#include "client/groupsCopy/Groupshouse.h"

#include "base/unbuilt.h"

namespace Groupshouse {

void fighting() { unbuilt("Groupshouse.fighting"); }

} // namespace Groupshouse
