// The martial-soul scene.
#pragma once

namespace stuntLayer {

void pushScene();

} // namespace stuntLayer
