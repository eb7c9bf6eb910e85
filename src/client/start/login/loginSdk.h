// Login starters of the sub-stores.
#pragma once

namespace loginSdk {

void sourceDOVType();

} // namespace loginSdk
