// The bag.
#pragma once

namespace rolePackLayer {

void pushScene();
void popScene();
bool isOpen();

} // namespace rolePackLayer
