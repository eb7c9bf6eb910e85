// The colosseum's stages.
#pragma once

namespace abattoirScene {

void pushScene();

} // namespace abattoirScene
