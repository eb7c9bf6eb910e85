// The strip beside the chat's button: the newest public lines.
#pragma once

#include "engine/scene.h"

namespace chatWorldLayer {

void createScene(engine::Scene& scene);
void updateContent();
void setButton(engine::Node& opensTheChat); // the newest one: unread lines are marked on it
engine::Node* button();
void setVisible(bool visible); // slides away where the menu needs the place, with the button

} // namespace chatWorldLayer
