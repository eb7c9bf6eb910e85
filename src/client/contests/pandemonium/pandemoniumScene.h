// The tower's scene: a hall with one content area, which shows what the server asks for. The run's own screens, fights,
// bonuses and rewards, are in pandemoniumScene_run.cpp.
#pragma once

#include "base/lib/Common.h"

namespace pandemoniumScene {

constexpr Size CONTENT{900, 550};

void requestScene(); // opens it once the server has said what to show
bool getIsCreateScene();
engine::Node* open(); // none while it is closed
void popScene();

// --- These do nothing while it is closed.
void updateContent(int64_t iType); // one of pandemoniumData::Screen; others leave the hall empty
void rankInterface();

// --- What the run shows in the empty content area, which is placed by its lower left corner.
void battleInterface(Node& content);
void buffInterface(Node& content);
void rewardInterface(Node& content);

void addRulesButton(Node& panel, Vec2 middle);

} // namespace pandemoniumScene
