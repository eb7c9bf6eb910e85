#include "client/contests/altar/altarGuide.h"

#include "base/common/functionIds.h"
#include "base/common/newhandGuide.h"
#include "base/lib/libAnimation.h"

using GEnum::EFunctionId::AltarID_15;

namespace altarGuide {

bool isAt(Step step) { return newhandGuide::getNewhandValue(AltarID_15) == step; }

bool pass(Step from) {
    if (!isAt(from))
        return false;
    newhandGuide::setNewhandTab(AltarID_15, from + 1);
    return true;
}

// From its left, where every target has room.
void pointAt(engine::Node& target) {
    constexpr float TO_THE_RIGHT = 180, GAP = 30;
    auto arrow = libAnimation::createGuideBoult(true);
    arrow->setRotation(TO_THE_RIGHT);
    target.put(arrow, {-GAP, target.height() / 2}, {.anchor = {{0.5F, 0.5F}}, .z = 10});
}

void end() {
    if (!isAt(AtClose))
        return;
    libAnimation::boultRemove();
    newhandGuide::clearNewhandTab();
}

} // namespace altarGuide
