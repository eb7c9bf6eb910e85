#include "client/items/equip/roleEquipLayer.h"

#include "base/UiFrame/LAnimation.h"
#include "base/UiFrame/LBaseDlg.h"
#include "base/common/colors.h"
#include "base/globals.h"
#include "base/kit/dottedList.h"
#include "base/kit/putLine.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/model/packData.h"

namespace roleEquipLayer {

namespace {

constexpr Size PAGE{936, 510}, CARD{220, 484};
constexpr Vec2 PLACE{28, 58};
constexpr size_t ON_A_PAGE = 4;

class Chooser : public LBaseDlg {
  public:
    Chooser();

  private:
    Ref<Node> cardOf(int64_t heroId);
    void choose(int64_t heroId);

    bool isChosen_ = false;
};

Chooser::Chooser()
    : LBaseDlg("ui/common/bg2.png") {
    addTitleAndPurse(bgSprite(), "ui/equip/titleName.png");
    addCloseButton(bgSprite(), [this] { free(); });
    auto list = DottedList::create(PAGE, PAGE);
    Ref<Node> page;
    auto heroes = packData::getRolePosToId();
    for (size_t i = 0; i < heroes.size(); ++i) {
        if (i % ON_A_PAGE == 0) {
            page = native::ZQDataListItem::create();
            page->setContentSize(PAGE);
            list->add(page);
        }
        float step = PAGE.width / ON_A_PAGE;
        page->put(cardOf(heroes[i]), {step * (static_cast<float>(i % ON_A_PAGE) + 0.5F), PAGE.height / 2});
    }
    bgSprite().put(list, PLACE);
    list->reload();
}

Ref<Node> Chooser::cardOf(int64_t heroId) {
    constexpr float FIGURE_Y = 150, FIGURE_SCALE = 1.3F, MIDDLE = CARD.width / 2;
    auto card = engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, CARD);
    if (auto hero = packData::getRole(heroId)) {
        Color3 color = GEnum::colorOf(GEnum::QualityColor, hero->quality);
        putLine(*card, hero->name, {MIDDLE, CARD.height - 32}, CARD.width - 20, FONT_SM_SIZE, color);
        putLine(*card, std::to_string(hero->grade) + " " + text("IDS_LEVEL"), {MIDDLE, CARD.height - 64},
                CARD.width - 20, FONT_SMM_SIZE, color);
        auto figure = LAnimation::getNpc(hero->imageRoleID);
        figure->setScale(FIGURE_SCALE);
        card->put(figure, {MIDDLE, FIGURE_Y}, {.anchor = {{0.5F, 0}}});
    }
    auto area = engine::MenuItem::area(CARD);
    area->onTap([this, heroId] { choose(heroId); });
    card->put(area, {MIDDLE, CARD.height / 2});
    return card;
}

void Chooser::choose(int64_t heroId) {
    constexpr double PAUSE = 0.2;
    if (std::exchange(isChosen_, true))
        return;
    packData::setCurrentRoleId(heroId);
    delayExecute(
        [this] {
            free();
            equipStrengthenLayer::pushScene();
        },
        PAUSE);
}

} // namespace

void pushScene() { engine::runningScene()->addChild(engine::make<Chooser>(), 65535); }

} // namespace roleEquipLayer
