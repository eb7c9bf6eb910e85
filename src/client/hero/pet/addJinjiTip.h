// Buys advancement pills for dragon coins once today's cheaper ones are gone.
#pragma once

namespace addJinjiTip {

void pushScene();

} // namespace addJinjiTip
