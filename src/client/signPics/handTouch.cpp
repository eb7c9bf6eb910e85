#include "client/signPics/handTouch.h"

#include "base/unbuilt.h"

namespace handTouch {

void creatLayer() { unbuilt("handTouch.creatLayer"); }
void btnClose() { unbuilt("handTouch.btnClose"); }

} // namespace handTouch
