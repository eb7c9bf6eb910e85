// The dialog of consecutive logins.
#pragma once

#include "engine/scene.h"

namespace continuousDlg {

void createScene(engine::Scene& scene);

} // namespace continuousDlg
