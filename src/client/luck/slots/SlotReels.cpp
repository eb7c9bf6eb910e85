#include "client/luck/slots/SlotReels.h"
#include "base/kit/itemCell.h"
#include "client/items/model/packData.h"

SlotReels::SlotReels(std::vector<int64_t> symbols)
    : symbols_(std::move(symbols)) {
    constexpr float STEP = 110, RIM = 5;
    float x = 0;
    for (Reel& reel : reels_) {
        auto cell = engine::Sprite::create("ui/common/danyunge.png");
        reel.window = Node::create();
        reel.window->setContentSize(cell->width() - 2 * RIM, cell->height() - 2 * RIM);
        reel.window->setClips(true);
        cell->put(reel.window, {RIM, RIM});
        put(cell, {x, 0}, {.anchor = {{0, 0}}});
        setContentSize(x + cell->width(), cell->height());
        x += STEP;
        reel.shown = randomSymbol();
        fill(reel, {reel.shown});
    }
}

SlotReels::Goods SlotReels::showRandomGoods(bool isMatch, int64_t reward) const {
    if (isMatch)
        return {reward, reward, reward};
    Goods goods{randomSymbol(), randomSymbol(), reward};
    if (goods[0] == reward && goods[1] == reward) {
        auto next = std::ranges::find(symbols_, reward) + 1;
        goods[0] = next == symbols_.end() ? symbols_.front() : *next;
    }
    return goods;
}

void SlotReels::roll(const Goods& goods, const std::function<void()>& stopped) {
    constexpr size_t PASSES = 15, MORE = 5; // of the first, and of each one after it
    constexpr double PASS_SECONDS = 0.1;
    for (size_t i = 0; i < REELS; ++i) {
        Reel& reel = reels_[i];
        const size_t passes = PASSES + MORE * i;
        std::vector<int64_t> way{reel.shown};
        while (way.size() < passes)
            way.push_back(randomSymbol());
        way.push_back(goods[i]);
        fill(reel, way);
        reel.shown = goods[i];
        const auto count = static_cast<float>(passes);
        reel.strip->runAction(act::moveBy(count * PASS_SECONDS, {0, -count * reel.window->height()}));
        if (i + 1 == REELS)
            reel.strip->delay(count * PASS_SECONDS, stopped);
    }
}

int64_t SlotReels::randomSymbol() const {
    return symbols_[static_cast<size_t>(randomBetween(0, static_cast<int64_t>(symbols_.size()) - 1))];
}

void SlotReels::fill(Reel& reel, const std::vector<int64_t>& goods) {
    constexpr float ICON_SCALE = 1.5F;
    if (reel.strip)
        reel.strip->removeFromParent();
    reel.strip = Node::create();
    reel.window->addChild(reel.strip);
    const Size one = reel.window->contentSize();
    float y = one.height / 2;
    for (int64_t good : goods) {
        const auto* item = packData::getGoodTemple(good);
        auto icon = engine::Sprite::create(iconOf(item ? item->iconId : 0));
        icon->setScale(ICON_SCALE);
        reel.strip->put(icon, {one.width / 2, y});
        y += one.height;
    }
}
