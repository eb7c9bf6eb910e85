#include "client/city/navigation/rightMsg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/city/navigation/menuBar.h"
#include "client/city/navigation/menuItemCallback.h"

namespace rightMsg {

namespace {
constexpr int64_t LEVEL_REACHED = 0;
constexpr int BENEATH_MENU = 998;
constexpr Size BOX{303, 145};
constexpr Color3 DETAILS{6, 71, 101};

Weak<Node> tip;

void fill(Node& box, const commonData::RightTip& row) {
    auto bar = engine::Sprite::create("ui/common/smallTip.png");
    bar->setPosition(BOX.width / 2, BOX.height);
    box.addChild(bar, 1);
    auto title = HyperLable::create(row.biaoti, FONT_SMMMM_SIZE);
    title->setAnchor(0.5F, 0.5F);
    title->setPosition(bar->width() / 2, bar->height() / 2);
    bar->addChild(title);
    auto close = LButton::create("ui/common/smallClose_downSkip.png", "ui/common/smallClose_upSkip.png");
    close->setPosition(BOX.width - close->width() / 2, BOX.height - close->height() / 2);
    close->setTapHandler(closeMsg);
    box.addChild(close, 2);

    auto icon = engine::Sprite::create("ui/menu/" + row.menuico + ".png");
    icon->setScale(0.8F);
    icon->setPosition(55, BOX.height / 2 + 12);
    box.addChild(icon, 1);
    auto details = engine::Label::create(row.des, {.size = FONT_SMMM_SIZE}, {BOX.width - 115, 0}, engine::Align::Left);
    details->setColor(DETAILS);
    details->setAnchor(0, 0.5F);
    details->setPosition(100, BOX.height / 2 + 12);
    box.addChild(details, 1);
    auto open = LButton::create("ui/common/tongyong_upSkin.png",
                                {.down = "ui/common/tongyong_downSkin.png", .caption = row.anniu});
    open->setPosition((BOX.width - open->width()) / 2, 4);
    open->setTapHandler([id = row.popId] {
        closeMsg();
        menuItemCallback(id);
    });
    box.addChild(open, 1);
}
} // namespace

std::optional<int64_t> checkMsg(int64_t kind) {
    const auto* rows = kind == LEVEL_REACHED ? commonData::getAllRightTipInfo(kind) : nullptr;
    if (rows)
        for (auto& [popId, row] : *rows)
            if (row->value == playerInfo::getExpLevel() + 1)
                return popId;
    return std::nullopt;
}

void showMsg(int64_t kind, int64_t popId) {
    const auto* row = commonData::getRightTipInfo(kind, popId);
    if (!row || !engine::runningScene())
        return;
    closeMsg();
    auto box = engine::NineSlice::create("ui/common/sudoku13.png", {30, 30, 53, 53}, BOX);
    box->setAnchor(0, 0);
    box->setScale(FSS());
    // Beside the button in the lower right corner, which grows with the screen.
    const float right = winSize.width < 500 || winSize.width > 1500 ? 20.F : 0.F,
                up = winSize.width > 1500 ? 30.F : 0.F;
    box->setPosition(winSize.width - BOX.width * FSS() - (200 * FSS() - 100) - right,
                     107 * FSS() + (BOX.height * FSS() - BOX.height) + up);
    box->setTouchHandler([box = box.get()](const engine::Touch& touch) { return box->holds(touch.point); },
                         {.priority = MENU_TOUCH - 1}); // people and entries lie beneath it
    fill(*box, *row);
    engine::runningScene()->addChild(box, BENEATH_MENU);
    tip = box;
}

void closeMsg() {
    if (tip)
        tip->removeFromParent();
}

} // namespace rightMsg
