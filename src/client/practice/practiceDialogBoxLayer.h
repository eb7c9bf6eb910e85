// The meditation dialog.
#pragma once

namespace practiceDialogBoxLayer {

void showPracticeDialog();

} // namespace practiceDialogBoxLayer
