#include "client/battle/fight/RoundBanner.h"

namespace {
constexpr Size SIZE{410, 55};
constexpr float TOP = 40, FIRST_DIGIT = SIZE.width / 2 + 70, DIGIT = 45;
} // namespace

Ref<RoundBanner> RoundBanner::create(int64_t round) {
    auto banner = engine::make<RoundBanner>();
    banner->setContentSize(SIZE);
    banner->setScale(FS());
    banner->setAnchor(0.5F, 1);
    banner->setPosition(winSize.width / 2, winSize.height - FS(TOP));
    banner->setRound(round);
    return banner;
}

void RoundBanner::setRound(int64_t round) {
    removeAllChildren();
    auto title = engine::Sprite::create("ui/battle/round_title.png");
    title->setAnchor(0, 0);
    addChild(title);
    float x = FIRST_DIGIT;
    for (char digit : std::to_string(round)) {
        auto picture = engine::Sprite::create(std::string("ui/battle/round") + digit + ".png");
        picture->setAnchor(0.5F, 0);
        picture->setPosition(x, 0);
        addChild(picture);
        x += DIGIT;
    }
}
