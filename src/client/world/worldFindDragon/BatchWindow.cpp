#include "client/world/worldFindDragon/BatchWindow.h"

#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "client/world/worldFindDragon/luckButton.h"
#include "client/world/worldFindDragon/wFindDragonData.h"

namespace {
constexpr Size WINDOW{970, 632}, FIELD{910, 465}, ROW{890, 50};
constexpr float FIELD_Y = 88, MARGIN = 10, FOOT = 50;
} // namespace

BatchWindow::BatchWindow(std::function<void()> onConfirm)
    : ModalWindow({.centre = {30, 30, 387, 243}, .size = WINDOW, .closeImage = "ui/common/smallClose_downSkip.png"}) {
    const float middle = WINDOW.width / 2;
    panel().put(engine::Sprite::create("ui/worldFindDragon/oneKeyFindDragon.png"), {middle, WINDOW.height - 42});
    auto& field = panel().put(engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, FIELD),
                              {middle, FIELD_Y}, {.anchor = {{0.5F, 0}}});
    auto list = native::ZQDataList::create({ROW.width, FIELD.height - 2 * MARGIN}, ROW, false);
    for (size_t i = 0; i < wFindDragonData::getCardData().infoTab.size(); ++i) {
        rows_.push_back(native::ZQDataListItem::create());
        list->addDataItem(rows_.back());
    }
    list->reloadData();
    field.put(list, {(FIELD.width - ROW.width) / 2, MARGIN}, {.anchor = {{0, 0}}});

    total_ = Ref(&putLine(panel(), "", {(WINDOW.width - FIELD.width) / 2 + 2 * MARGIN, FOOT}, 660, FONT_SMM_SIZE,
                          ccLYELLOW, {0, 0.5F}));
    auto confirm =
        LButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, text("Common_comfirm"));
    confirm->setTapHandler([this, onConfirm = std::move(onConfirm)] {
        wFindDragonData::confirmBatch();
        close();
        onConfirm();
    });
    panel().put(confirm,
                {WINDOW.width - (WINDOW.width - FIELD.width) / 2 - confirm->width(), FOOT - confirm->height() / 2});
    fill();
    playerInfo::addEventListener(*this, std::to_string(GEnum::EFunctionConfig::XunLongDuoBaoWorld_ZhuanYun),
                                 [this] { fill(); });
}

void BatchWindow::fill() {
    const auto& draws = wFindDragonData::getCardData().infoTab;
    if (draws.size() != rows_.size())
        return close(); // the server has dealt otherwise
    wFindDragonData::Reward all;
    for (size_t i = 0; i < draws.size(); ++i) {
        fillRow(i);
        const auto reward = wFindDragonData::rewardOf(draws[i]);
        all.gold += reward.gold;
        all.points += reward.points;
        all.experience += reward.experience;
    }
    setLine(*total_, format(text("WORLD_FIND_DRAGON_OneKeyResult1"), all.gold, all.points, all.experience), 660);
}

void BatchWindow::fillRow(size_t draw) {
    constexpr float BUTTON = 160;
    const int64_t dragons = wFindDragonData::getCardData().infoTab[draw];
    const auto reward = wFindDragonData::rewardOf(dragons);
    Node& row = *rows_[draw];
    row.removeAllChildren();
    putLine(row,
            format(text("WORLD_FIND_DRAGON_OneKeyResult"), draw + 1, dragons, reward.gold, reward.points,
                   reward.experience),
            {MARGIN, ROW.height / 2}, ROW.width - BUTTON - 2 * MARGIN, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    auto button = luckButton(*this, dragons, draw, [self = Weak<BatchWindow>(this)] {
        if (self)
            self->fill();
    });
    row.put(button, {ROW.width - BUTTON / 2, ROW.height / 2}, {.anchor = {{0.5F, 0.5F}}});
}
