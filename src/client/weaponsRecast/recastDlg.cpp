/*
 * openSingleRecastScene passes its name to unbuilt and ignores the item id.
 */
#include "client/weaponsRecast/recastDlg.h"

#include "base/unbuilt.h"

namespace recastDlg {

void openSingleRecastScene(int64_t) { unbuilt("recastDlg.openSingleRecastScene"); }

} // namespace recastDlg
