// The window of the altar.
#pragma once

namespace altarWindow {

void showAltarWindow();

} // namespace altarWindow
