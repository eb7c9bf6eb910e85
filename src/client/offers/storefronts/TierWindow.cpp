#include "client/offers/storefronts/TierWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/putLine.h"
#include "base/lib/ControlHelper.h"

TierWindow::TierWindow(const std::vector<Tier>& tiers, const std::string& coins,
                       std::function<void(const Tier&)> tapped)
    : ModalWindow({.frame = "ui/vip/wex/bg.png", .size = {}, .closeImage = "ui/vip/wex/btnClose_upSkin.png"}) {
    constexpr size_t IN_A_ROW = 3;
    constexpr Vec2 FIRST{26, 352}, STEP{315, -208};
    constexpr float PURSE_Y = 98, TIP_Y = 58, WIDTH = 900;
    ControlHelper::addPopFunc(*this, [this] { close(); });
    const float middle = panel().width() / 2;
    panel().put(engine::Sprite::create("ui/vip/Recharge.png"), {middle, panel().height() - 44});
    for (size_t i = 0; i < tiers.size(); ++i)
        panel().put(createCell(tiers[i], coins, [tapped, tier = tiers[i]] { tapped(tier); }),
                    FIRST + Vec2{STEP.x * static_cast<float>(i % IN_A_ROW), STEP.y * static_cast<float>(i / IN_A_ROW)});
    auto& purse = putLine(panel(), "", {middle, PURSE_Y}, WIDTH, FONT_SMM_SIZE, ccLYELLOW);
    auto show = [&purse](int64_t coins) { setLine(purse, format(text("Recharge_DG"), coins), WIDTH); };
    show(playerInfo::getLongBi());
    playerInfo::addEventListener(purse, Event::Event_LongBi, [show](const EventData& data) { show(data.number()); });
    putLine(panel(), text("Recharge_Tip"), {middle, TIP_Y}, WIDTH, FONT_SMM_SIZE);
}

Ref<Node> TierWindow::createCell(const Tier& tier, const std::string& coins, std::function<void()> tapped) {
    constexpr float PICTURE = 100, AMOUNT_Y = 50, PRICE_Y = 24, EDGE = 20;
    auto cell = Node::create();
    auto button = LButton::create("ui/vip/wex/buttom_upSkin.png", {.down = "ui/vip/wex/buttom_downSkin.png"});
    const Size plate = button->contentSize();
    const float middle = plate.width / 2;
    button->setTouchArea({0, 0, plate.width, plate.height + PICTURE});
    button->setTapHandler(std::move(tapped));
    cell->put(button, {0, 0}, {.anchor = {{0, 0}}});
    cell->put(engine::Sprite::create(tier.picture), {middle, plate.height + PICTURE / 2 - 6});
    auto addText = [&](const std::string& words, Vec2 place, float size, Color3 color) {
        auto label = engine::Label::create(words, {.size = size, .outline = ccBLACK});
        label->setColor(color);
        label->setScale(std::min(1.0F, (plate.width - EDGE) / label->width()));
        cell->put(label, place);
    };
    addText(std::to_string(tier.amount) + " " + coins, {middle, AMOUNT_Y}, FONT_SM_SIZE, ccLYELLOW);
    addText(tier.moneyType + " " + tier.prize, {middle, PRICE_Y}, FONT_SMM_SIZE, ccWHITE);
    if (tier.discount > 0)
        addText(format(text("Recharge_Free"), tier.discount), {middle + PICTURE, plate.height + PICTURE / 2},
                FONT_SMM_SIZE, {170, 255, 120});
    return cell;
}
