// Four layers above everything that the screens of a scene add in the ordinary way, and the count of open popup
// windows, which quest dialogs consult so as not to open over one.
#pragma once

#include "base/lib/Common.h"

namespace Stage {

constexpr int BENEATH_WINDOWS = 65534; // for what a scene shows over all else but them

void registerScene(engine::Scene& scene); // it gets new layers; the getters give those of the latest scene
void unRegisterScene();
void clearAllLayer(); // empties all but the common layer

// From the lowest to the highest; none before the first scene and once their scene is gone.
Node* commonLayer();
Node* windowLayer();
Node* effectLayer();
Node* tipLayer();

void windowAdd(); // on the "enter" of a popup window
void windowRemoved();
int64_t popUpWindowCount();

} // namespace Stage
