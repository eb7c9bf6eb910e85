// The story drama of an instance.
#pragma once

namespace InstanceDrama {

bool getDramaStart();

} // namespace InstanceDrama
