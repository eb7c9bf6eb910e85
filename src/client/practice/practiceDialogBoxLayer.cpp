#include "client/practice/practiceDialogBoxLayer.h"

#include "base/unbuilt.h"

namespace practiceDialogBoxLayer {

void showPracticeDialog() { unbuilt("practiceDialogBoxLayer.showPracticeDialog"); }

} // namespace practiceDialogBoxLayer
