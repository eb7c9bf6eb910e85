#include "client/contests/arena/challengerCell.h"

#include "base/UiFrame/LButton.h"
#include "base/common/colors.h"
#include "base/kit/putLine.h"
#include "base/staticData/characterTables.h"
#include "client/people/playerView/playerLink.h"
#include "native/ZQDataList.h"

Ref<Node> challengerCell(const arenaData::Challenger& rival, const std::function<void()>& onChallenge) {
    constexpr Size SIZE{130, 180};
    constexpr float MIDDLE = SIZE.width / 2, ROOM = SIZE.width - 6;
    constexpr float HEAD_Y = 124, RANK_Y = 60, NAME_Y = 34, LEVEL_Y = 12;
    constexpr float IN_FRAME = 0.88F, RANK_SCALE = 0.75F;
    const auto* role = commonData::getRoleInfo(rival.characterTemplate);
    const Color3 color = GEnum::colorOf(GEnum::QualityColor, role ? role->quality : 0);

    auto cell = native::ZQDataListItem::create();
    cell->setContentSize(SIZE);
    auto addButton = [&](const std::string& picture, const LButtonLook& look, float y, float scale) {
        auto button = LButton::create(picture, look);
        button->setScale(scale);
        button->setTapHandler(onChallenge);
        cell->put(button, {MIDDLE, y}, {.anchor = {{0.5F, 0.5F}}});
    };
    cell->put(engine::Sprite::create("ui/impart/emptyAvatar_background.png"), {MIDDLE, HEAD_Y});
    addButton("headIco/" + std::to_string(rival.characterTemplate) + ".png", {}, HEAD_Y, IN_FRAME);
    addButton("ui/common/sudoku8.png", {.caption = std::to_string(rival.rank + 1), .fontSize = FONT_SM_SIZE}, RANK_Y,
              RANK_SCALE);

    auto name = playerLink(rival.playerID, rival.playerName, ccf(FONT_NAME, FONT_SMM_SIZE, color, {}, true));
    name->setScale(std::min(1.0F, ROOM / name->width()));
    cell->put(name, {MIDDLE, NAME_Y}, {.anchor = {{0.5F, 0.5F}}});
    putLine(*cell, "LV:" + std::to_string(rival.level), {MIDDLE, LEVEL_Y}, ROOM, FONT_SMMM_SIZE, color);
    return cell;
}
