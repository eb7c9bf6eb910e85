// The dialog that turns equipment into another kind.
#pragma once

#include <cstdint>

namespace recastDlg {

void openSingleRecastScene(int64_t itemId); // with the stone that it takes

} // namespace recastDlg
