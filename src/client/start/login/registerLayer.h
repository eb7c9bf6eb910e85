// The registration form. No service stands behind it in this build: its submit button does nothing.
#pragma once

namespace registerLayer {

void initAndPush();

} // namespace registerLayer
