// The meditation's window: how full the bottle is, what quickens it, and the way to drink it.
#pragma once

namespace practiceDialogBoxLayer {

void showPracticeDialog();
void closePracticeDialog();

} // namespace practiceDialogBoxLayer
