#include "client/practice/practiceDialogBoxLayer.h"

#include "client/unbuilt.h"

namespace practiceDialogBoxLayer {

void showPracticeDialog() { unbuilt("practiceDialogBoxLayer.showPracticeDialog"); }

} // namespace practiceDialogBoxLayer
