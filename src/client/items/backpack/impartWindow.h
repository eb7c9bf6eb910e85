// Imparting: a partner passes part of what he has grown to another one. The window shows both, before and after.
#pragma once

#include <cstdint>

namespace impartWindow {

void showImpartWindow(int64_t sourceId); // once the server has told how both are trained
void closeImpartWindow();

} // namespace impartWindow
