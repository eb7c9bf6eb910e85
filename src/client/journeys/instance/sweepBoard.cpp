#include "client/journeys/instance/sweepBoard.h"

#include "base/globals.h"

namespace {
constexpr float RIGHT_WIDTH = 415;
}

SweepBoard::SweepBoard()
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}}) {
    const float top = panel().height() - 46;
    panel().put(engine::Sprite::create("ui/common/sweepDialogTitle_background.png"), {panel().width() / 2, top});
    panel().put(engine::Sprite::create("ui/instance/sweepDialog_titleName.png"), {panel().width() / 2, top});
    left_ = addPanel(25, 520);
    right_ = addPanel(552, RIGHT_WIDTH);
    start_ = UiButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png",
                              "ui/common/invite_disabledSkin.png", text("ClearOutWindow_butStartSweep"));
    right_->put(start_, {(RIGHT_WIDTH - start_->width()) / 2, 25});
}

Ref<Node> SweepBoard::addPanel(float x, float width) {
    auto created = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, {width, 538});
    panel().put(created, {x, 24}, {.anchor = {{0, 0}}});
    return created;
}

void SweepBoard::addTargetsHeading(float y) {
    right_->put(engine::Label::create(text("ClearOutHero_SaoDangDuiXiang"), {.size = 22}), {RIGHT_WIDTH / 2, y})
        .setColor(HEADING);
}

void SweepBoard::clearResults() {
    if (results_)
        results_->removeFromParent();
    results_ = native::ZQList::create(RESULTS);
    left_->put(results_, {15, 24}, {.anchor = {{0, 0}}});
}
