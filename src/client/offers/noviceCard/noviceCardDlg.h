// Where the player types a code: one for a gift, or a friend's.
#pragma once

#include <cstdint>

namespace noviceCardDlg {

constexpr int64_t GIFT_CODE = 8889; // any other mode is a promo code's

void openNoviceScene(int64_t mode = 0);

} // namespace noviceCardDlg
