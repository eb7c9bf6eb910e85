// The partner overview.
#pragma once

namespace roleLayer {

void pushScene();

} // namespace roleLayer
