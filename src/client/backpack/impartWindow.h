// The impart window.
#pragma once

#include <cstdint>

namespace impartWindow {

void showImpartWindow(int64_t heroId);
bool isImparting();
void setImpartState(bool imparting);

} // namespace impartWindow
