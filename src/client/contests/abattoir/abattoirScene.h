// The colosseum's stages, four to a page: each a champion whom the player may fight once a day.
#pragma once

namespace abattoirScene {

void pushScene();
void popScene();

} // namespace abattoirScene
