/*
 * Reports the call by name through unbuilt and adds nothing to the parent.
 */
#include "client/equip/equipUpDlg.h"

#include "base/unbuilt.h"

namespace equipUpDlg {

void createScene(engine::Node&) { unbuilt("equipUpDlg.createScene"); }

} // namespace equipUpDlg
