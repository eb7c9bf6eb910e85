/*
 * The queries return the bool that unbuilt gives for their names; createWindow makes the same call
 * without a result.
 */
#include "client/superValue/superValueWin.h"

#include "base/unbuilt.h"

namespace superValueWin {

bool getShowOrHide() { return unbuilt<bool>("superValueWin.getShowOrHide"); }
bool getFlash() { return unbuilt<bool>("superValueWin.getFlash"); }
bool getInited() { return unbuilt<bool>("superValueWin.getInited"); }
void createWindow() { unbuilt("superValueWin.createWindow"); }

} // namespace superValueWin
