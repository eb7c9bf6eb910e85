/*
 * Reports each call by name through unbuilt; the page count sent by emailData is not kept.
 */
#include "client/email/emailScene.h"

#include "base/unbuilt.h"

namespace emailScene {

void requestScene() { unbuilt("emailScene.requestScene"); }
void closeScene() { unbuilt("emailScene.closeScene"); }
void setCountPage(int64_t) { unbuilt("emailScene.setCountPage"); }

} // namespace emailScene
