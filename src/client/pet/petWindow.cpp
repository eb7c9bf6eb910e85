#include "client/pet/petWindow.h"

#include "base/unbuilt.h"

namespace petWindow {

void requestWindow() { unbuilt("petWindow.requestWindow"); }

} // namespace petWindow
