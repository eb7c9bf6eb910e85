#include "client/items/model/packAlert.h"

#include "base/UiFrame/LButton.h"
#include "base/common/functionIds.h"
#include "base/common/newhandGuide.h"
#include "base/kit/tip.h"
#include "base/lib/libAnimation.h"
#include "client/items/model/tipContent.h"

namespace packAlert {

namespace {

using packData::GoodTipData;

constexpr Size MARGIN{32, 30};

// Two to a row, from the left.
Ref<Node> buttonBlock(const std::vector<packData::TipButton>& buttons) {
    constexpr float COLUMN_GAP = FSX(10), ROW = 43;
    auto block = Node::create();
    auto pointAt = [&](Vec2 place) {
        auto arrow = libAnimation::createGuideBoult(true);
        arrow->setRotation(180);
        block->put(arrow, place, {.z = 65535});
    };
    float rows = std::ceil(static_cast<float>(buttons.size()) / 2);
    for (size_t i = 0; i < buttons.size(); ++i) {
        auto button = LButton::create("ui/common/20_upSkin.png", {.caption = buttons[i].name});
        button->setTapHandler(buttons[i].clickFunction);
        float x = i % 2 == 0 ? 0 : button->width() + COLUMN_GAP;
        block->put(button, {x, (rows - 1 - static_cast<float>(i / 2)) * ROW});
        if (buttons[i].isPointedAt)
            pointAt({x - 10, button->position().y + button->height() + 4});
        block->setContentSize(std::max(block->width(), x + button->width()), (rows - 1) * ROW + button->height());
    }
    return block;
}

// The guide leads over the first gift and the armour in it to the transformation card.
bool guideGoesOver(const GoodTipData& tip) {
    using GEnum::EGuideList::OpenGiftbag;
    auto step = newhandGuide::getNewhandValue(OpenGiftbag);
    constexpr int64_t FIRST_GIFT = 4300, ITS_ARMOUR = 5007;
    bool isNext = (tip.goodId == FIRST_GIFT && step == 3) || (tip.goodId == ITS_ARMOUR && step == 6) ||
                  (tip.goodType == packData::EGoodType::ChangeCard && !tip.isToBeActivated() && step == 8);
    if (isNext)
        newhandGuide::setNewhandTab(OpenGiftbag, *step + 1);
    return isNext;
}

Ref<Node> above(const Ref<Node>& content, const Ref<Node>& block) {
    constexpr float GAP = 12;
    auto both = Node::create();
    both->setContentSize(std::max(content->width(), block->width()), content->height() + GAP + block->height());
    both->put(content, {0, block->height() + GAP}, {.anchor = {{0, 0}}});
    both->put(block, {(both->width() - block->width()) / 2, 0}, {.anchor = {{0, 0}}});
    return both;
}

void open(const Ref<Node>& content, const GoodTipData& tip, TipLook look) {
    alertClose();
    if (!content)
        return;
    look.margin = MARGIN;
    look.isRight = look.holdsTaps = true;
    if (tip.buttonTab.empty())
        return openTip(content, look);
    auto buttons = tip.buttonTab;
    if (guideGoesOver(tip))
        buttons.front().isPointedAt = true;
    openTip(above(content, buttonBlock(buttons)), look);
    engine::touches::screenChanged(); // one of them may lie under the finger
}

void say(const std::string& text, Color3 color, Node& owner, Vec2 point, bool holdsTaps) {
    auto label = engine::Label::create(text, FONT_NAME, FONT_SM_SIZE);
    label->setColor(color);
    constexpr float WIDEST = 600;
    if (label->width() > WIDEST)
        label->setBox({WIDEST, 0});
    openTip(label, {.point = point, .margin = {40, 40}, .isRight = true, .holdsTaps = holdsTaps, .owner = &owner});
}

} // namespace

void btnAlertFun(const GoodTipData& tip, Node& owner, Vec2 point) {
    open(tipContent(tip), tip, {.point = point, .owner = &owner});
}

void btnAlertFun2(const GoodTipData& offer, Node& owner, Vec2 point) {
    open(offerContent(offer), offer, {.point = point, .frame = "ui/common/sudoku1.png", .owner = &owner});
}

void showTip(const GoodTipData& tip, Node& tapped) { btnAlertFun(tip, tapped, getWordPos(tapped)); }

Vec2 getWordPos(const Node& cell) { return cell.toScreen().apply({cell.width() / 2, cell.height() / 2}); }

void simpleAlert(const std::string& text, Node& owner, Vec2 point, Color3 color) {
    say(text, color, owner, point, true);
}

void explain(const std::string& text, Node& tapped, Vec2 corner, Color3 color) {
    say(text, color, tapped, tapped.toScreen().apply(corner), false);
}

void alertClose() { closeTip(); }

} // namespace packAlert
