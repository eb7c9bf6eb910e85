#include "client/city/mainui/playerTips.h"

#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/ItemsRequestHandler.h"
#include "client/items/model/packData.h"

namespace playerTips {

namespace {

constexpr Rect TIP_CENTRE{20, 20, 24, 24};
constexpr float MARGIN = 20;
constexpr Color3 CURRENCY_COLOR{213, 111, 13}, DETAIL_COLOR{53, 248, 0};

// A layer over everything that any touch closes, with a box on it whose upper left corner lies at the point.
Ref<engine::NineSlice> openTip(Vec2 point, Size size) {
    auto layer = engine::Layer::create();
    layer->setModal(true);
    layer->setTouchHandler([layer = layer.get()](const engine::Touch& touch) {
        if (touch.phase == engine::Touch::Began)
            layer->removeFromParent();
        return true;
    });
    auto box = engine::NineSlice::create("ui/common/t.png", TIP_CENTRE, size);
    box->setAnchor(0, 1);
    box->setScale(FS());
    box->setPosition(std::min(point.x, winSize.width - size.width * FS()),
                     std::clamp(point.y, size.height * FS(), winSize.height));
    layer->addChild(box);
    engine::runningScene()->addChild(layer, 2147483647);
    return box;
}

Ref<engine::Label> line(const std::string& text, Color3 color) {
    auto label = engine::Label::create(text, FONT_NAME, FONT_SMM_SIZE);
    label->setColor(color);
    label->setAnchor(0, 1);
    return label;
}

std::string attributes() {
    constexpr int64_t PERCENT = 2;
    std::string all;
    for (const ShapeshiftAttribute& attribute : playerInfo::getShapeshiftInfo().attributes)
        all += fmt::format("{} {:+}{} ", textList("Attribute_Name", attribute.type), attribute.value,
                           attribute.type == PERCENT ? "%" : "");
    return all;
}

int64_t secondsLeft() {
    const ShapeshiftInfo& info = playerInfo::getShapeshiftInfo();
    return info.id != 0 ? std::max<int64_t>(0, info.seconds) : 0;
}

} // namespace

void showCurrencies(Vec2 screenPoint) {
    auto label = line(
        format(text("Player_Tip"), playerInfo::getLongBi(), playerInfo::getCopperCoin(), playerInfo::getActonPoint()),
        CURRENCY_COLOR);
    auto box = openTip(screenPoint, {label->width() + 2 * MARGIN, label->height() + 2 * MARGIN});
    label->setPosition(MARGIN, box->height() - MARGIN);
    box->addChild(label);
}

void showShapeshift(Vec2 screenPoint) {
    using GEnum::EFunctionConfig::TransfigurationCard;
    constexpr float HEIGHT = 210, LEAST_WIDTH = 230;
    const auto card = packData::getGoodTemple(playerInfo::getShapeshiftId());
    std::vector<Ref<engine::Label>> lines{
        line(card ? card->goodName : "", ccWHITE), line(card ? card->description : "", DETAIL_COLOR),
        line(attributes(), DETAIL_COLOR), line(text("PRACTICE_TIME_REMAINING"), ccWHITE)};
    float width = LEAST_WIDTH;
    for (auto& label : lines)
        width = std::max(width, label->width());
    auto box = openTip(screenPoint, {width + 2 * MARGIN, HEIGHT});
    float y = HEIGHT - MARGIN;
    for (auto& label : lines) {
        label->setPosition(MARGIN, y);
        box->addChild(label);
        y -= label->height() + 6;
    }
    auto countdown = FunctionConfig::regCDPanel2(TransfigurationCard, secondsLeft);
    countdown->setPosition(MARGIN + lines.back()->width() + 8, lines.back()->position().y - lines.back()->height());
    box->addChild(countdown);
    box->onClean([] { FunctionConfig::unregCDPanel2(TransfigurationCard); });

    auto change = LButton::create("ui/common/advance_upSkin.png",
                                  {.down = "ui/common/advance_downSkin.png", .caption = text("ShapesShift_5")});
    change->setPosition((box->width() - change->width()) / 2, 12);
    change->setTapHandler([box = box.get()] {
        ItemsRequestHandler::SendShapeshiftChangePacket(1);
        box->parent()->removeFromParent();
    });
    box->addChild(change);
}

} // namespace playerTips
