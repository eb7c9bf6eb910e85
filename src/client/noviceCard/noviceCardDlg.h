// Gift codes.
#pragma once

#include <cstdint>

namespace noviceCardDlg {

void openNoviceScene(int64_t kind);

} // namespace noviceCardDlg
