#include "client/hero/birthChart/HeroStrip.h"

#include "base/UiFrame/LAnimation.h"
#include "base/common/colors.h"
#include "base/common/playerInfo.h"
#include "base/kit/putLine.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/itemTables.h"
#include "client/hero/birthChart/horoscopeLook.h"

#include <cmath>
#include <numbers>

using horoscopeData::HERO_SLOTS;

namespace {

constexpr float DOTS = 36; // under the pages
constexpr Vec2 MIDDLE{HeroStrip::PAGE.width / 2, HeroStrip::PAGE.height / 2 - 6};
constexpr float RADIUS = FSX(84);
constexpr const char* SLOT = "ui/birthChart/bgBody.png";

int64_t levelOf(int64_t hero) { return playerInfo::getMainCharacter().at(hero).expLevel; }

Vec2 onPage(int64_t slot) { return HeroStrip::placeOf(slot) - Vec2{0, DOTS}; }

Ref<Node> createPage(int64_t hero) {
    constexpr float FEET = -70;
    auto page = native::ZQDataListItem::create();
    page->setContentSize(HeroStrip::PAGE);
    if (const auto* role = commonData::getRoleInfo(hero)) {
        page->put(LAnimation::getNpc(role->imageId), MIDDLE + Vec2{0, FEET}).setScale(1.5F);
        putLine(*page, playerInfo::getMainCharacter().at(hero).name, MIDDLE + Vec2{0, FEET - 24}, 200, FONT_SMM_SIZE,
                GEnum::colorOf(GEnum::QualityColor, role->quality))
            .setOutline(ccBLACK);
    }
    for (int64_t slot = 0; slot < HERO_SLOTS; ++slot) {
        auto cell = engine::Sprite::create(SLOT);
        if (levelOf(hero) < horoscopeData::levelOfSlot(slot))
            cell->put(engine::Sprite::create("ui/birthChart/lock.png"), {cell->width() / 2, cell->height() / 2});
        page->put(cell, onPage(slot));
    }
    return page;
}

} // namespace

// From the left on, clockwise.
Vec2 HeroStrip::placeOf(int64_t slot) {
    float angle = std::numbers::pi_v<float> * (1 - static_cast<float>(slot) / 4);
    return MIDDLE + Vec2{0, DOTS} + Vec2{std::cos(angle), std::sin(angle)} * RADIUS;
}

HeroStrip::HeroStrip(std::function<void(int64_t)> onHero)
    : list_(DottedList::create(PAGE, PAGE))
    , onHero_(std::move(onHero)) {
    setContentSize(PAGE.width, PAGE.height + DOTS);
    for (int64_t hero : playerInfo::characterSort()) {
        auto page = createPage(hero);
        pages_.push_back({hero, Node::create()});
        page->addChild(pages_.back().worn);
        list_->add(page);
        redraw(hero);
    }
    put(list_, {0, DOTS});
}

void HeroStrip::open() {
    list_->onPage([this](int) { onHero_.call("hero", hero()); });
    list_->reload();
}

const HeroStrip::Page& HeroStrip::current() const {
    return pages_.at(static_cast<size_t>(list_->list().getPageIndex() - 1));
}

int64_t HeroStrip::hero() const { return current().hero; }

bool HeroStrip::isLocked(int64_t slot) const { return levelOf(hero()) < horoscopeData::levelOfSlot(slot); }

void HeroStrip::redraw(int64_t hero) {
    for (Page& page : pages_) {
        if (page.hero != hero)
            continue;
        page.worn->removeAllChildren();
        for (auto& [slot, horoscope] : horoscopeData::of(hero))
            if (const auto* kind = commonData::getHoroscopeById(horoscope.templateId))
                page.worn->put(horoscopeFace(*kind), onPage(slot),
                               {.anchor = {{0.5F, 0.5F}}, .tag = static_cast<int>(slot)});
    }
}

void HeroStrip::setShown(int64_t slot, bool shown) {
    if (Node* face = current().worn->childByTag(static_cast<int>(slot)))
        face->setVisible(shown);
}
