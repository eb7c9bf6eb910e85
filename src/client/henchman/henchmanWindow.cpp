#include "client/henchman/henchmanWindow.h"

#include "base/unbuilt.h"

namespace henchmanWindow {

void showHenchmanWindow() { unbuilt("henchmanWindow.showHenchmanWindow"); }

} // namespace henchmanWindow
