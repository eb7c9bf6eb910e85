#include "client/hero/birthChart/horoscopeGuide.h"

#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/kit/putLine.h"
#include "base/lib/libAnimation.h"

using GEnum::EFunctionId::StarID_24;

namespace horoscopeGuide {

void begin() {
    if (newFunction::getNewGuildConfigID() != StarID_24)
        return;
    newFunction::addPlayerFun(StarID_24);
    newFunction::setNewGuildConfigID(std::nullopt);
    newhandGuide::setNewhandTab(StarID_24, 0);
}

void end() { newhandGuide::clearNewhandTab(); }

bool isAt(int64_t step) { return newhandGuide::getNewhandValue(StarID_24) == step; }

bool pass(int64_t from, int64_t to) {
    if (!isAt(from))
        return false;
    newhandGuide::setNewhandTab(StarID_24, to);
    return true;
}

void pointAt(Node& button, From from, const std::string& words) {
    constexpr float ROOM = 300;
    auto arrow = libAnimation::createGuideBoult(true);
    bool isBelow = from == From::Below;
    arrow->setRotation(isBelow ? 90 : 180);
    float aside = arrow->height() / 2; // it turns about its corner
    button.put(arrow, isBelow ? Vec2{button.width() / 2 - aside, 0} : Vec2{0, button.height() / 2 + aside}, {.z = 10});
    if (words.empty())
        return;
    auto& line = putLine(button, words, {button.width() / 2, button.height() + 20}, ROOM, FONT_SMM_SIZE, ccLYELLOW);
    line.setOutline(ccBLACK);
    arrow->onClean([line = Weak<Node>(&line)] {
        if (line)
            line->removeFromParent();
    });
}

} // namespace horoscopeGuide
