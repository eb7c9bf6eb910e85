// The advancement challenge.
#pragma once

namespace advanceScene {

void pushScene();

} // namespace advanceScene
