// The mailbox.
#pragma once

#include <cstdint>

namespace emailScene {

void requestScene();
void closeScene();
void setCountPage(int64_t pages);

} // namespace emailScene
