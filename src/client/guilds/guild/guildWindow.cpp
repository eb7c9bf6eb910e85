#include "client/guilds/guild/guildWindow.h"

#include "base/lib/ControlHelper.h"
#include "client/guilds/guild/guildDlg.h"
#include "client/items/backpack/windowHead.h"

namespace {
constexpr Vec2 PANEL{17, 20}, TABS{30, 594};
constexpr float TAB_GAP = 8;
} // namespace

GuildWindow::GuildWindow(const std::vector<Tab>& tabs)
    : LBaseDlg("ui/common/bg2.png") {
    panel_->setContentSize(CONTENT);
    bgSprite().put(panel_, PANEL);
    addCloseButton(bgSprite(), guildScene::popScene);
    ControlHelper::addPopFunc(*this, guildScene::popScene);

    float x = TABS.x;
    for (size_t i = 0; i < tabs.size(); ++i) {
        auto tab =
            LButton::create("ui/guild/btns0.png",
                            {.disabled = "ui/guild/btns1.png", .caption = tabs[i].name, .fontSize = FONT_SMM_SIZE});
        tab->setTapHandler([this, i, show = tabs[i].show] {
            selectTab(i);
            show();
        });
        bgSprite().put(tab, {x, TABS.y});
        x += tab->width() + TAB_GAP;
        tabs_.push_back(tab);
    }
    selectTab(0);
}

void GuildWindow::selectTab(size_t tab) {
    for (size_t i = 0; i < tabs_.size(); ++i)
        tabs_[i]->setEnabled(i != tab);
}
