#include "client/instance/InstanceDrama.h"

#include "client/unbuilt.h"

namespace InstanceDrama {

bool getDramaStart() { return unbuilt<bool>("InstanceDrama.getDramaStart"); }

} // namespace InstanceDrama
