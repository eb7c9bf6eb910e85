#include "client/luck/grabGame/GiftRain.h"

#include <cmath>

namespace {
constexpr float SKY = FSY(350), CLOUDS = FSY(310), GROUND = FSY(60); // it comes out of the clouds
constexpr float PLACES[] = {100, 150, 200, 240, 280, 310, 390, 350, 400, 450,
                            125, 175, 225, 260, 270, 330, 290, 350, 375}; // on the half grid
} // namespace

void GiftRain::step(double seconds) {
    constexpr int64_t EACH = 12, SLOW_ONE = 120;
    const auto time = static_cast<float>(seconds);
    for (Gift& gift : gifts_) {
        Vec2 place = gift.picture->position();
        place.x += gift.drift * time;
        place.y -= gift.fall * time + gift.gravity * time * time / 2;
        gift.fall += gift.gravity * time;
        if (place.x > RIGHT_WALL)
            gift.drift = -std::abs(gift.drift);
        else if (place.x < LEFT_WALL)
            gift.drift = std::abs(gift.drift);
        gift.picture->setPosition(place);
        gift.picture->setRotation(std::fmod(gift.picture->rotation() + 45, 360.0F));
        gift.picture->setVisible(place.y < CLOUDS);
        if (place.y < GROUND)
            gift.picture->removeFromParent();
    }
    std::erase_if(gifts_, [](const Gift& gift) { return !gift.picture->parent(); });
    if (++steps_ % EACH == 1)
        add(FSY(75), FSY(125));
    if (steps_ % SLOW_ONE == SLOW_ONE / 2 + 1 && randomBetween(0, 1) == 0)
        add(FSY(45), FSY(65));
}

void GiftRain::add(float fall, float gravity) {
    constexpr float DRIFT = FSX(125);
    const auto place = static_cast<size_t>(randomBetween(0, std::size(PLACES))) % std::size(PLACES);
    Gift gift{.picture = engine::Sprite::create(
                  format("ui/christmasactivitywindows/gift_%d_background.png", randomBetween(0, 2))),
              .drift = randomBetween(0, 1) == 0 ? -DRIFT : DRIFT,
              .fall = fall,
              .gravity = gravity};
    gift.picture->setVisible(false);
    put(gift.picture, {FSX(PLACES[place]), SKY});
    gifts_.push_back(std::move(gift));
}

int64_t GiftRain::takeInside(const Rect& basket) {
    constexpr float RISE = FSY(25);
    auto isCaught = [&](const Gift& gift) {
        if (!basket.contains(gift.picture->position()))
            return false;
        gift.picture->setRotation(0);
        gift.picture->setTexture("ui/christmasactivitywindows/Score_background.png");
        gift.picture->runAction(act::sequence(act::moveBy(0.5, {0, RISE}), act::remove()));
        return true;
    };
    return static_cast<int64_t>(std::erase_if(gifts_, isCaught));
}

void GiftRain::clear() {
    removeAllChildren();
    gifts_.clear();
    steps_ = 0;
}
