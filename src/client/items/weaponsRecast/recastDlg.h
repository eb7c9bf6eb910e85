// A conversion stone makes another weapon of the same worth of one that a hero wears. What it was given stays.
#pragma once

#include <cstdint>

namespace recastDlg {

void openSingleRecastScene(int64_t stoneItemId);

} // namespace recastDlg
