#include "client/email/emailScene.h"

#include "client/unbuilt.h"

namespace emailScene {

void requestScene() { unbuilt("emailScene.requestScene"); }
void closeScene() { unbuilt("emailScene.closeScene"); }
void setCountPage(int64_t) { unbuilt("emailScene.setCountPage"); }

} // namespace emailScene
