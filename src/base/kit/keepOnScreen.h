// Moves what was opened beside something back onto the screen, where it would run off.
//     menu->setPosition(besideTheRow);
//     keepOnScreen(*menu);
#pragma once

#include "engine/node.h"

void keepOnScreen(engine::Node& node); // one that has a parent
