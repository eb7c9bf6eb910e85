// The forge's tab for setting gems into equipment: the heroes of the formation and the bag, what the chosen one has,
// and the grooves of one piece (GroovePanel.h).
#pragma once

#include "client/items/model/packData_tips.h"
#include "engine/node.h"

using engine::Node;

namespace gemInlayWin {

void createScene(Node& parent); // of the forge (equipStrengthenLayer.h)

// The tip of a gem, in both gem tabs.
void showGemDetailToTip(int64_t templateId, Node& tapped, std::vector<packData::TipButton> buttons = {});

} // namespace gemInlayWin
