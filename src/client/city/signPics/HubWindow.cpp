#include "client/city/signPics/HubWindow.h"

#include "base/common/GameString.h"
#include "base/kit/putLine.h"
#include "base/kit/tabRow.h"
#include "base/lib/libAnimation.h"
#include "client/city/signPics/DailyEvent.h"
#include "client/city/signPics/GuildEvent.h"
#include "client/city/signPics/GuildEventData.h"
#include "client/city/signPics/WorldEvent.h"
#include "client/items/backpack/windowHead.h"

namespace {
constexpr Vec2 PANEL{17, 20}, TITLE{25, 590}, TABS{345, 594};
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

    auto tabs = TabRow::create({{text("SignPics_world"), [this] { leaveFor(WorldEvent::pushScene); }},
                                {text("SignPics_guild"), [this] { leaveFor(GuildEvent::pushScene); }},
                                {text("SignPics_daily"), [this] { leaveFor(DailyEvent::pushScene); }}});
    bgSprite().put(tabs, TABS);
    tabs->mark(static_cast<size_t>(own));

    const LButton& daily = *tabs->button(static_cast<size_t>(Tab::Daily));
    glow_->addChild(hubGlow(1));
    bgSprite().put(glow_, TABS + daily.position() + Vec2{daily.width() / 2, daily.height() / 2}, {.z = GLOW_Z});
    showGlow();
    GuildEventData::follow(*this, [this] { showGlow(); });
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
