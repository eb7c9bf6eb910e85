/*
 * Reports the call by name through unbuilt and leaves the scene untouched.
 */
#include "client/continuousLogin/continuousDlg.h"

#include "client/unbuilt.h"

namespace continuousDlg {

void createScene(engine::Scene&) { unbuilt("continuousDlg.createScene"); }

} // namespace continuousDlg
