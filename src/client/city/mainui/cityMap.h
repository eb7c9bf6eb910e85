// The ground of the main city: its map layer, its people, and what a touch on it does.
#pragma once

#include "base/lib/Common.h"

namespace cityMap {

Ref<Node> createLayer(); // empty; MainScene::chanageMapID() builds the city on it
void askForOthers();     // nobody has told who came and who left while the connection was lost
void forgetTarget();
void clear();

} // namespace cityMap
