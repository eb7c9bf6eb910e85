#include "client/city/signPics/HubWindow.h"

#include "base/common/GameString.h"
#include "base/kit/putLine.h"
#include "base/lib/libAnimation.h"
#include "client/city/signPics/DailyEvent.h"
#include "client/city/signPics/GuildEvent.h"
#include "client/city/signPics/GuildEventData.h"
#include "client/city/signPics/WorldEvent.h"
#include "client/items/backpack/windowHead.h"

namespace {
constexpr Vec2 PANEL{17, 20}, TITLE{25, 590};
constexpr float TABS = 345, TABS_Y = 594, TAB_STEP = 178;
constexpr int GLOW_Z = 2;
} // namespace

HubWindow::HubWindow(Tab own)
    : LBaseDlg("ui/common/bg2.png") {
    panel_->setContentSize(CONTENT);
    bgSprite().put(panel_, PANEL);
    addCloseButton(bgSprite(), [this] { free(); });
    auto title = engine::Sprite::create("ui/common/title.png");
    putLine(*title, text("SignPics_title"), {title->width() / 2, title->height() / 2}, title->width() - 60,
            FONT_SM_SIZE, ccLYELLOW);
    bgSprite().put(title, TITLE, {.anchor = {{0, 0}}});

    auto world = addTab(text("SignPics_world"), WorldEvent::pushScene, TABS);
    auto guild = addTab(text("SignPics_guild"), GuildEvent::pushScene, TABS + TAB_STEP);
    auto daily = addTab(text("SignPics_daily"), DailyEvent::pushScene, TABS + 2 * TAB_STEP);
    (own == Tab::World ? world : own == Tab::Guild ? guild : daily)->setEnabled(false);

    glow_->addChild(hubGlow(1));
    bgSprite().put(glow_, daily->position() + Vec2{daily->width() / 2, daily->height() / 2}, {.z = GLOW_Z});
    showGlow();
    GuildEventData::follow(*this, [this] { showGlow(); });
}

Ref<LButton> HubWindow::addTab(const std::string& name, void (*open)(), float x) {
    auto tab = LButton::create("ui/guild/btns0.png",
                               {.disabled = "ui/guild/btns1.png", .caption = name, .fontSize = FONT_SMM_SIZE});
    tab->setTapHandler([this, open] { leaveFor(open); });
    bgSprite().put(tab, {x, TABS_Y});
    return tab;
}

void HubWindow::showGlow() { glow_->setVisible(GuildEventData::isAwardDue()); }

void HubWindow::leaveFor(std::function<void()> next) {
    free();
    next();
}

void addRowGround(Node& row, size_t index, Size size) {
    const char* ground = index % 2 == 0 ? "ui/common/sudoku15.png" : "ui/common/sudoku14.png";
    row.put(engine::NineSlice::create(ground, {20, 20, 160, 160}, size), {0, 0}, {.anchor = {{0, 0}}});
}

Ref<Node> hubGlow(float scale) {
    constexpr int64_t RING = 25;
    auto glow = libAnimation::createEffect(RING);
    glow->setScale(scale);
    return glow;
}

Ref<Node> scrollHint() {
    auto hint = engine::Sprite::create("ui/common/up.png");
    hint->setRotation(180);
    hint->setScale(0.4F);
    return hint;
}
