#include "client/offers/storefronts/StorefrontWindow.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/restAfterTap.h"
#include "base/lib/ControlHelper.h"

StorefrontWindow::StorefrontWindow(const std::string& titlePlate)
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}}) {
    ControlHelper::addPopFunc(*this, [this] { close(); });
    const Vec2 title{panel().width() / 2, panel().height() - 44};
    panel().put(engine::Sprite::create(titlePlate), title);
    panel().put(engine::Sprite::create("ui/vip/Recharge.png"), title);
}

Node& StorefrontWindow::addOffer(const Offer& offer, std::function<void()> tapped) {
    constexpr size_t IN_A_ROW = 2;
    constexpr Vec2 FIRST{34, 392}, STEP{474, -182}, PILE{74, 86}, COIN{160, 102}, AMOUNT{192, 84};
    auto cell = engine::Sprite::create("ui/vip/goldBullion.png");
    auto button = LButton::create("ui/vip/buttom_upSkin.png", {.down = "ui/vip/buttom_downSkin.png"});
    button->setTapHandler([&button = *button, tapped = std::move(tapped)] {
        restAfterTap(button); // the phone's pay screen takes a moment: a second tap would open another
        tapped();
    });
    cell->put(button, {cell->width() / 2, cell->height() / 2}, {.anchor = {{0.5F, 0.5F}}});
    cell->put(engine::Sprite::create("ui/vip/gold/" + std::to_string(offer.picture) + ".png"), PILE);
    cell->put(engine::Sprite::create("ui/vip/dragonGold.png"), COIN);
    cell->put(numberOfPictures("ui/vip/leftGold", std::to_string(offer.amount)), AMOUNT);
    panel().put(
        cell,
        FIRST + Vec2{STEP.x * static_cast<float>(offers_ % IN_A_ROW), STEP.y * static_cast<float>(offers_ / IN_A_ROW)},
        {.anchor = {{0, 0}}});
    ++offers_;
    return *cell;
}

void StorefrontWindow::addCoins(Vec2 place, float room) {
    auto& line = putLine(panel(), "", place, room, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});
    auto show = [&line, room](int64_t coins) {
        setLine(line, format("%s %d", text("RJRecharge_SurplusLongBi"), coins), room);
    };
    show(playerInfo::getLongBi());
    playerInfo::addEventListener(*this, Event::Event_LongBi, [show](const EventData& data) { show(data.number()); });
}

Ref<Node> numberOfPictures(const std::string& folder, const std::string& number) {
    constexpr float MIDDLE = 18;
    auto row = Node::create();
    Size size;
    for (char character : number) {
        const bool isDigit = character >= '0' && character <= '9';
        auto picture = engine::Sprite::create(folder + "/" + (isDigit ? std::string(1, character) : "dot") + ".png");
        row->put(picture, {size.width, isDigit ? MIDDLE : MIDDLE - 10}, {.anchor = {{0, 0.5F}}});
        size = {size.width + picture->width(), 2 * MIDDLE};
    }
    row->setContentSize(size);
    return row;
}
