#include "client/abattoir/abattoirScene.h"

#include "base/unbuilt.h"

namespace abattoirScene {

void pushScene() { unbuilt("abattoirScene.pushScene"); }

} // namespace abattoirScene
