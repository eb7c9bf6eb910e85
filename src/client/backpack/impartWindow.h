// The impart window.
#pragma once

namespace impartWindow {

bool isImparting();
void setImpartState(bool imparting);

} // namespace impartWindow
