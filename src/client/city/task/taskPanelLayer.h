// The list of quests: those that the player is on, and those that he can accept. It leads him to the people concerned.
#pragma once

namespace taskPanelLayer {

void open();

} // namespace taskPanelLayer
