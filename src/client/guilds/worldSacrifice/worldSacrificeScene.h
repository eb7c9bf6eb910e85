// The world shrine, where every player may make an offering a day.
#pragma once

namespace worldSacrificeScene {

void pushScene();
void popScene();

} // namespace worldSacrificeScene
