/*
 * Reports the call by name through unbuilt and adds nothing to the parent.
 */
#include "client/equip/enchantDlg.h"

#include "base/unbuilt.h"

namespace enchantDlg {

void createScene(engine::Node&) { unbuilt("enchantDlg.createScene"); }

} // namespace enchantDlg
