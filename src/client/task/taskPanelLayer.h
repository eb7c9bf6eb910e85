// The quest panel.
#pragma once

namespace taskPanelLayer {

void open();

} // namespace taskPanelLayer
