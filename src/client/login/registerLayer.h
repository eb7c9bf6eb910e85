// The registration form.
#pragma once

namespace registerLayer {

void initAndPush();

} // namespace registerLayer
