#include "client/contests/altar/altarChooseWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "client/contests/altar/altarData.h"
#include "client/contests/altar/altarGuide.h"
#include "client/contests/altar/altarSummonWindow.h"

namespace {

class ChooseWindow : public ModalWindow {
  public:
    explicit ChooseWindow(std::optional<int64_t> pillar);

  private:
    LButton& addChoice(altarData::SummonType type, float x);
    void choose(altarData::SummonType type);

    std::optional<int64_t> pillar_;
};

constexpr Size WINDOW{500, 350};

Weak<ChooseWindow> shown;

ChooseWindow::ChooseWindow(std::optional<int64_t> pillar)
    : ModalWindow(
          {.title = text("altarchoosecallwintitle"), .size = WINDOW, .closeImage = "ui/common/smallClose_downSkip.png"})
    , pillar_(pillar) {
    constexpr float ASIDE = 110;
    closeButton()->setTouchGrowth({20, 20}); // it is small
    const bool hasGold = newFunction::judgePlayerFunction(GEnum::EFunctionId::TreasureID_30);
    LButton& exp = addChoice(altarData::Exp, WINDOW.width / 2 - (hasGold ? ASIDE : 0));
    if (hasGold)
        addChoice(altarData::Gold, WINDOW.width / 2 + ASIDE);
    if (altarGuide::pass(altarGuide::AtPillar))
        altarGuide::pointAt(exp);
}

LButton& ChooseWindow::addChoice(altarData::SummonType type, float x) {
    constexpr float CARD = 168, WORDS = 42;
    const bool isGold = type == altarData::Gold;
    auto card = LButton::create(isGold ? "ui/altar/tc_background.png" : "ui/altar/hg_background.png",
                                "ui/altar/tchgover_background.png");
    card->setTapHandler([this, type] { choose(type); });
    putLine(panel(), isGold ? text("Altar_NumMoney") : text("Altar_Num"), {x, WORDS}, card->width(), FONT_SMM_SIZE,
            ccLYELLOW);
    return panel().put(card, {x, CARD}, {.anchor = {{0.5F, 0.5F}}});
}

void ChooseWindow::choose(altarData::SummonType type) {
    if (type == altarData::Gold && playerInfo::getHeroCrystalNum() <= 0)
        return showMessage(text("Altar_NoHeroCrytal"));
    if (altarData::getSummonPartners(type).empty())
        return showMessage(text("ALTAR_NOT_PARTNER_CAN_SUMMON"));
    const auto pillar = pillar_;
    close();
    altarSummonWindow::showAltarSummonWindow(pillar, type);
}

} // namespace

namespace altarChooseWindow {

void showAltarChooseWindow(std::optional<int64_t> pillar) {
    closeAltarChooseWindow();
    shown = openWindow<ChooseWindow>(pillar);
}

void closeAltarChooseWindow() {
    if (shown)
        shown->close();
}

} // namespace altarChooseWindow
