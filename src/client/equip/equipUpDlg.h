// The forge's tab for making the next better piece of what the heroes wear.
#pragma once

#include "native/BuffPacket.h"

namespace engine {
class Node;
}
using native::BuffPacket;

namespace equipUpDlg {

void createScene(engine::Node& parent); // of the forge (equipStrengthenLayer.h)

} // namespace equipUpDlg
