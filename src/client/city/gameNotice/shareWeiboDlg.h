// No screen opens this yet.
// Proposes to tell friends of a sign-in.
#pragma once

namespace shareWeiboDlg {

void createScene();

} // namespace shareWeiboDlg
