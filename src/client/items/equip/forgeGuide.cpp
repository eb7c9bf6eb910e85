#include "client/items/equip/forgeGuide.h"

#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/lib/libAnimation.h"
#include "client/items/equip/equipStrengthenLayer.h"

using namespace GEnum::EFunctionId;

namespace forgeGuide {

namespace {

Weak<Node> gemArrow, refineArrow;
enum class GemStep { None, Gem, Button };
GemStep gemStep = GemStep::None;
bool isGoalsTipDue = false;

bool isFirstTime(int64_t functionId) {
    if (newFunction::judgePlayerFun(functionId))
        return false;
    newFunction::addPlayerFun(functionId);
    return true;
}

enum class Points { Right, Down, Up };
Ref<Node> arrow(Points where) { // drawn pointing left
    auto arrow = libAnimation::createEffect(33);
    if (where == Points::Right)
        arrow->setScaleX(-1);
    else
        arrow->setRotation(where == Points::Down ? -90 : 90);
    return arrow;
}

void end(Weak<Node>& arrow) {
    if (arrow)
        std::exchange(arrow, nullptr)->removeFromParent();
}

void pointAtCloseButton() {
    if (Node* close = equipStrengthenLayer::getCloseButton())
        close->put(arrow(Points::Up), {close->width() / 2, -20}, {.z = 10});
}

} // namespace

void showGemTab(Node& tab) {
    constexpr int64_t FIRST_LEVEL = 21;
    if (playerInfo::getExpLevel() < FIRST_LEVEL || !isFirstTime(sysytemopenconfigID_99))
        return;
    libAnimation::boultRemove();
    auto shown = arrow(Points::Down);
    tab.put(shown, {tab.width() / 2, tab.height() + 20}, {.z = 10});
    gemArrow = shown;
}

void gemTabChosen() {
    if (gemArrow)
        gemStep = GemStep::Gem;
    end(gemArrow);
}

void showGems(Node& panel, Vec2 first) {
    end(gemArrow);
    if (gemStep != GemStep::Gem)
        return;
    auto shown = arrow(Points::Down);
    panel.put(shown, first + Vec2{0, 20}, {.z = 10});
    gemArrow = shown;
}

bool gemTapped() {
    end(gemArrow);
    if (gemStep == GemStep::Gem)
        gemStep = GemStep::Button;
    return gemStep == GemStep::Button;
}

bool gemInlaid() {
    if (std::exchange(gemStep, GemStep::None) != GemStep::Button)
        return false;
    pointAtCloseButton();
    return true;
}

void showRefine(Node& panel, Node& button) {
    if (!isFirstTime(IntensifyID_3))
        return;
    auto shown = arrow(Points::Right);
    panel.put(shown, button.position() + Vec2{-30, button.height() / 2}, {.z = 10});
    refineArrow = shown;
}

void refined() {
    if (!refineArrow)
        return;
    end(refineArrow);
    pointAtCloseButton();
    isGoalsTipDue = true;
}

void forgeClosed() {
    if (std::exchange(isGoalsTipDue, false))
        playerInfo::dispatchEvent(Event::Event_ForgeLearnt);
}

} // namespace forgeGuide
