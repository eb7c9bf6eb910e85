#include "base/ui/UiStarLevel.h"

namespace {
constexpr const char* FULL = "common/star.png";
constexpr const char* EMPTY = "common/star_empty.png";
} // namespace

Ref<UiStarLevel> UiStarLevel::create(int maxLevel) {
    if (maxLevel <= 0)
        return nullptr;
    auto level = engine::make<UiStarLevel>();
    for (int i = 0; i < maxLevel; ++i) {
        auto star = engine::Sprite::create(FULL);
        float cell = star->width() + SX(2);
        star->setAnchor(0, 0.5F);
        star->setPosition(cell * static_cast<float>(i), star->height() / 2);
        level->setContentSize(cell * static_cast<float>(maxLevel), star->height());
        level->addChild(star);
        level->stars_.push_back(star);
    }
    return level;
}

void UiStarLevel::setLevel(double level) {
    for (size_t i = 0; i < stars_.size(); ++i)
        stars_[i]->setTexture(static_cast<double>(i + 1) <= level ? FULL : EMPTY);
}
