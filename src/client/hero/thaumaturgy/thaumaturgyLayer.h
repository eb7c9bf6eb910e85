// The talent screen: eight talents to a page, each with its level and what raises it.
#pragma once

#include <cstdint>

namespace thaumaturgyLayer {

void pushScene();
void btnClosed();

// --- What answers change in the open screen
void updateTalents(); // levels, buttons and experience points
void celebrate(int64_t talentId);

} // namespace thaumaturgyLayer
