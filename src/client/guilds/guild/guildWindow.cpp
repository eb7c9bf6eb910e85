#include "client/guilds/guild/guildWindow.h"

#include "base/lib/ControlHelper.h"
#include "client/guilds/guild/guildScene.h"
#include "client/items/backpack/windowHead.h"

namespace {
constexpr Vec2 PANEL{17, 20}, TABS{30, 594};
} // namespace

TabRowLook pageTabs(Size page) {
    return {.up = "common/tongyong_1020.png",
            .chosen = "common/tongyong_1023.png",
            .color = ccWHITE,
            .chosenColor = ccWHITE,
            .fontSize = FONT_SM_SIZE,
            .gap = 6,
            .page = page};
}

GuildWindow::GuildWindow(std::vector<TabRow::Tab> tabs)
    : LBaseDlg("ui/common/bg2.png")
    , tabs_(TabRow::create(std::move(tabs))) {
    panel_->setContentSize(CONTENT);
    bgSprite().put(panel_, PANEL);
    addCloseButton(bgSprite(), guildScene::popScene);
    ControlHelper::addPopFunc(*this, guildScene::popScene);

    bgSprite().put(tabs_, TABS);
    tabs_->mark(0);
}
