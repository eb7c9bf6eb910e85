// The altar: eight pillars on a ring, each of which summons experience for a partner, or gold. The city's reminders and
// the activities hub open it.
#pragma once

namespace altarWindow {

void showAltarWindow();
void closeAltarWindow(); // and what it has opened

} // namespace altarWindow
