// The entry that binds a guest account.
#pragma once

#include "engine/scene.h"

#include <cstdint>

namespace bandAccountDlg {

void createPopupSubnav(engine::Scene& scene, int64_t kind);
void onbandDlg(int64_t kind); // 3: before he buys dragon coins

} // namespace bandAccountDlg
