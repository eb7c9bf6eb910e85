#include "client/instance/InstanceDrama.h"

#include "base/unbuilt.h"

namespace InstanceDrama {

bool getDramaStart() { return unbuilt<bool>("InstanceDrama.getDramaStart"); }

} // namespace InstanceDrama
