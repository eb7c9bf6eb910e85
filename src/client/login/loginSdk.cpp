#include "client/login/loginSdk.h"

#include "client/unbuilt.h"

namespace loginSdk {

void sourceDOVType() { unbuilt("loginSdk.sourceDOVType"); }

} // namespace loginSdk
