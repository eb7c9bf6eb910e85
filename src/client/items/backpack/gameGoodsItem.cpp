#include "client/items/backpack/gameGoodsItem.h"

#include "base/globals.h"
#include "base/kit/itemCell.h"
#include "base/kit/tabRow.h"
#include "base/lib/ControlHelper.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/items/model/packAlert.h"

namespace gameGoodsItem {

namespace {

constexpr Size PANEL{508, 482};
constexpr int64_t FIRST_POTION = 4100, TABS = 3, ROWS = 6; // a row has one potion of each tab
constexpr float ROW_HEIGHT = 69, TOP_ROW_Y = 396;
constexpr float ICON_X = 46, ICON_SCALE = 1.3F, BAR_X = 86, BAR_SCALE = 0.8F, BUTTON_X = 446;
constexpr float TEXT_UP = 14, BAR_DOWN = 14;

int64_t shownTab = 0;

int64_t potionOf(int64_t row) { return FIRST_POTION + TABS * (row - 1) + shownTab; }

float share(int64_t part, int64_t whole) {
    return whole > 0 ? static_cast<float>(part) / static_cast<float>(whole) : 0;
}

} // namespace

void drawJinDuTiao(float fraction, Node& barBackground) {
    ControlHelper::drawJinDuTiao(fraction, barBackground, "ui/backpack/jindutiao-a.png", "ui/backpack/jindutiao-b.png",
                                 "ui/backpack/jindutiao-c.png", 3.5F);
}

Ref<PotionPanel> PotionPanel::create() {
    auto panel = engine::make<PotionPanel>();
    panel->setFrame(engine::wholeOf(IMAGE("ui/common/t.png")), {20, 20, 24, 24});
    panel->setContentSize(PANEL);
    panel->setAnchor(0, 0);
    for (int64_t row = 1; row <= ROWS; ++row)
        panel->rows_.push_back(panel->addRow(row));

    auto show = [self = panel.get()](int64_t tab) {
        return [self, tab] {
            packAlert::alertClose();
            shownTab = tab;
            self->redraw();
        };
    };
    auto tabs = TabRow::create({{text("AlchemyWindow_WuLiDan"), show(0)},
                                {text("AlchemyWindow_JueJiDan"), show(1)},
                                {text("AlchemyWindow_FaShuDan"), show(2)}},
                               {.up = "ui/backpack/potionPanel_Normal.png",
                                .chosen = "ui/backpack/potionPanel_Selected.png",
                                .color = ccWHITE,
                                .gap = 0});
    tabs->mark(static_cast<size_t>(shownTab));
    panel->put(tabs, {PANEL.width / 2, PANEL.height - tabs->height() - 4}, {.anchor = {{0.5F, 0}}});
    panel->redraw();
    return panel;
}

PotionPanel::Row PotionPanel::addRow(int64_t row) {
    float y = TOP_ROW_Y - ROW_HEIGHT * static_cast<float>(row - 1);
    Row made{engine::Sprite::create(), engine::Sprite::create("ui/backpack/jindutiao_background.png"),
             HyperLable::create(), nullptr};
    made.icon->setScale(ICON_SCALE);
    put(made.icon, {ICON_X, y});
    made.bar->setScale(BAR_SCALE);
    put(made.bar, {BAR_X, y - BAR_DOWN}, {.anchor = {{0, 0.5F}}});
    put(made.text, {BAR_X, y + TEXT_UP / 2});
    made.use = LButton::create("ui/backpack/usePotion_upSkin.png", {.down = "ui/backpack/usePotion_downSkin.png",
                                                                    .caption = text("PackWindow_tipMenuName2"),
                                                                    .fontSize = FONT_SMM_SIZE});
    made.use->setTapHandler([row] { packClickEvent::potionPanelBtn(potionOf(row)); });
    put(made.use, {BUTTON_X, y}, {.anchor = {{0.5F, 0.5F}}});
    return made;
}

void PotionPanel::redraw() {
    for (size_t i = 0; i < rows_.size(); ++i) {
        auto row = static_cast<int64_t>(i) + 1;
        packData::PotionRowState state = packData::isDisplayOption(potionOf(row), row);
        rows_[i].icon->setTexture(iconOf(potionOf(row)));
        drawJinDuTiao(share(state.useCount, state.maxCount), *rows_[i].bar);
        rows_[i].text->setText(format(text("IDS_POTION"), state.potionName,
                                      format("%d/%d", state.useCount, state.maxCount), state.ownCount));
        rows_[i].use->setVisible(state.isOption);
    }
}

} // namespace gameGoodsItem
