// The talent screen.
#pragma once

namespace thaumaturgyLayer {

void pushScene();

} // namespace thaumaturgyLayer
