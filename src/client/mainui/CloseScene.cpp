/*
 * Each function here hands its own name to unbuilt and does nothing else.
 */
#include "client/mainui/CloseScene.h"

#include "client/unbuilt.h"

namespace CloseScene {

void createScene() { unbuilt("CloseScene.createScene"); }
void closeToScene() { unbuilt("CloseScene.closeToScene"); }
void QuitTheGame() { unbuilt("CloseScene.QuitTheGame"); }

} // namespace CloseScene
