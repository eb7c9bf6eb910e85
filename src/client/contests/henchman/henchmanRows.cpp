#include "client/contests/henchman/henchmanRows.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/putLine.h"

namespace {

constexpr float ROW_HEIGHT = 108, GAP = 6, MARGIN = 14, HEAD = 84;

Ref<Node> rowOf(const henchmanData::Player& player, const HenchmanRowsLook& look) {
    const Size size{look.view.width, ROW_HEIGHT - GAP};
    auto row = native::ZQDataListItem::create();
    row->put(engine::NineSlice::create("ui/common/smallAlert_background.png", {10, 10, 348, 23}, size), {0, GAP / 2},
             {.anchor = {{0, 0}}});

    const float middle = ROW_HEIGHT / 2;
    auto head = engine::Sprite::create("headIco/" + std::to_string(player.templateID) + ".png");
    head->setScale(HEAD / head->height());
    row->put(head, {MARGIN, middle}, {.anchor = {{0, 0.5F}}});

    auto button =
        LButton::create("ui/common/common_upSkin.png",
                        {.down = "ui/common/common_downSkin.png", .caption = look.button, .fontSize = FONT_SMM_SIZE});
    button->setTapHandler([player, onTap = look.onTap] { onTap(player); });
    row->put(button, {size.width - MARGIN - button->width(), middle - button->height() / 2});

    const float left = MARGIN + HEAD + MARGIN, room = size.width - left - button->width() - 2 * MARGIN;
    std::string name = player.playerName;
    if (player.identity)
        name +=
            " " + format(text("HENCHMAN_PARENTHESES_DISPLAY_TEMPLATE"), text("HENCHMAN_IDENTITY", *player.identity));
    putLine(*row, name, {left, middle + 18}, room, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});
    putLine(*row, std::to_string(player.level) + " " + text("IDS_LEVEL"), {left, middle - 18}, room, FONT_SMM_SIZE,
            ccWHITE, {0, 0.5F});
    return row;
}

} // namespace

Ref<native::ZQDataList> henchmanRows(const std::vector<henchmanData::Player>& players, const HenchmanRowsLook& look) {
    auto list = native::ZQDataList::create(look.view, {look.view.width, ROW_HEIGHT}, true);
    list->setVerticalFillOrder(true);
    for (size_t i = 0; i < std::min(players.size(), look.most); ++i)
        if (players[i].masterID != playerInfo::getPlayerID())
            list->addDataItem(rowOf(players[i], look));
    list->reloadData();
    return list;
}
