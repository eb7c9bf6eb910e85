#include "client/start/login/loginSdk.h"

#include "base/unbuilt.h"

namespace loginSdk {

void sourceDOVType() { unbuilt("loginSdk.sourceDOVType"); }

} // namespace loginSdk
