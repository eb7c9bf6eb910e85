// The gold touch.
#pragma once

namespace handTouch {

void creatLayer();
void btnClose();

} // namespace handTouch
