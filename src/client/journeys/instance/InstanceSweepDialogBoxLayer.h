// The sweep of a passed instance: the server fights one round after the other, and the window lists what each brings.
#pragma once

#include <cstdint>

namespace InstanceSweepDialogBoxLayer {

void showSweepDialog(int64_t instanceId);

} // namespace InstanceSweepDialogBoxLayer
