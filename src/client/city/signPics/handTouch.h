// The gold touch: turns dragon coins into gold, a few times a day, each time for a little more.
#pragma once

#include <cstdint>

namespace handTouch {

void creatLayer();
void btnClose();

int64_t priceAfter(int64_t uses); // of the next one, in dragon coins
int64_t goldAt(int64_t level);    // that one brings

} // namespace handTouch
