// The quit dialog.
#pragma once

namespace CloseScene {

void createScene();
void closeToScene();
void QuitTheGame();

} // namespace CloseScene
