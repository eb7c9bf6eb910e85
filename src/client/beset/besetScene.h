// Crystal inlay.
#pragma once

namespace besetScene {

void requestScene();

} // namespace besetScene
