#include "client/pet/petWindow.h"

#include "client/unbuilt.h"

namespace petWindow {

void requestWindow() { unbuilt("petWindow.requestWindow"); }

} // namespace petWindow
