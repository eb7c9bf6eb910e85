#include "client/henchman/henchmanWindow.h"

#include "client/unbuilt.h"

namespace henchmanWindow {

void showHenchmanWindow() { unbuilt("henchmanWindow.showHenchmanWindow"); }

} // namespace henchmanWindow
