#include "client/items/equip/HeroPages.h"

#include "base/common/Event.h"
#include "base/common/colors.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/equip/pieceName.h"

using namespace packData::ECategory;

namespace {

constexpr float HEIGHT = equipStrengthenLayer::TAB_SIZE.height;
constexpr float DOTS = 46;         // under the pages
constexpr float COPPER_WIDTH = 82; // up to the dots of six heroes
constexpr Size PAGE{equipStrengthenLayer::LEFT_SIDE, HEIGHT - DOTS};
constexpr float NAME_Y = PAGE.height - 24;
constexpr float FIRST_ROW_Y = PAGE.height - 96, ROW_STEP = 206;
constexpr float COLUMN_STEP = 155;
constexpr Size TOUCHES{130, 180};
constexpr float CAPTION_WIDTH = 146, CAPTION_GAP = 6, CAPTION_SIZE = 19;
constexpr float ICON_SCALE = 1.5F;

struct Place {
    int64_t slot;
    const char* outline;
};
constexpr Place PLACES[] = {
    // by rows, and in the order in which they are chosen at first
    {Weapon, "ui/backpack/22.png"},  {Ring, "ui/backpack/23.png"},     {Head, "ui/backpack/26.png"},
    {Clothes, "ui/backpack/25.png"}, {Necklace, "ui/backpack/21.png"}, {Feet, "ui/backpack/24.png"},
};

Vec2 placeOf(int64_t slot) {
    size_t i = 0;
    while (i + 1 < std::size(PLACES) && PLACES[i].slot != slot)
        ++i;
    return {PAGE.width / 2 + (static_cast<float>(i % 3) - 1) * COLUMN_STEP,
            FIRST_ROW_Y - static_cast<float>(i / 3) * ROW_STEP};
}

} // namespace

Ref<HeroPages> HeroPages::create(const Look& look) {
    auto pages = engine::make<HeroPages>();
    HeroPages* self = pages.get();
    self->addChild(equipStrengthenLayer::createSide(PAGE.width));
    self->onChosen_ = look.onChosen;
    self->marksUpgrades_ = look.marksUpgrades;

    self->list_ = DottedList::create(PAGE, PAGE);
    self->heroes_ = packData::getRolePosToId();
    for (size_t i = 0; i < self->heroes_.size(); ++i) {
        auto page = native::ZQDataListItem::create();
        page->setContentSize(PAGE);
        for (const Place& place : PLACES)
            page->put(engine::Sprite::create(place.outline), placeOf(place.slot));
        self->pages_.push_back(Node::create());
        page->addChild(self->pages_.back());
        self->list_->add(page);
    }
    self->put(self->list_, {0, DOTS});

    auto coin = engine::Sprite::create("ui/equip/dragonGold.png");
    self->put(coin, {30, DOTS / 2 + 2});
    self->copper_ = Ref(&putLine(*self, std::to_string(playerInfo::getCopperCoin()), {54, DOTS / 2 + 2}, COPPER_WIDTH,
                                 CAPTION_SIZE, {237, 133, 12}, {0, 0.5F}));
    playerInfo::addEventListener(*self, Event::Event_JinBi, [self](const EventData& copper) {
        setLine(*self->copper_, std::to_string(copper.number()), COPPER_WIDTH);
    });
    playerInfo::addEventListener(*self, Event::Event_Items, [self] { self->redraw(); });
    return pages;
}

void HeroPages::open() {
    auto pageOf = [this](int64_t hero) { return std::find(heroes_.begin(), heroes_.end(), hero); };
    auto first = pageOf(packData::getCurrentRoleId());
    if (first == heroes_.end())
        first = pageOf(playerInfo::getPlayerTempID());
    if (first != heroes_.end())
        list_->list().openAt(1 + static_cast<int>(first - heroes_.begin()));
    list_->onPage([this](int page) { showHero(page); });
    list_->reload();
}

void HeroPages::showHero(int page) {
    if (heroes_.empty())
        return;
    packData::setCurrentRoleId(heroes_.at(static_cast<size_t>(page - 1)));
    slot_ = 0;
    redraw();
}

// The chosen slot stays the chosen one, whatever lies there now.
void HeroPages::redraw() {
    size_t current = static_cast<size_t>(list_->list().getPageIndex() - 1);
    if (current >= pages_.size())
        return;
    Node& page = *pages_[current];
    page.removeAllChildren();
    if (auto hero = packData::getRole(heroes_[current])) {
        auto name = engine::Label::create(hero->name, {.size = FONT_SM_SIZE});
        name->setColor(GEnum::colorOf(GEnum::QualityColor, hero->quality));
        page.put(name, {PAGE.width / 2, NAME_Y});
    }
    worn_ = packData::getEquipmentToPos(heroes_[current]);
    std::erase_if(worn_, [](auto& entry) {
        return std::none_of(std::begin(PLACES), std::end(PLACES),
                            [&](auto& place) { return place.slot == entry.first; });
    });
    for (auto& [slot, piece] : worn_)
        addPiece(page, slot, piece);
    auto first = std::find_if(std::begin(PLACES), std::end(PLACES),
                              [this](const Place& place) { return worn_.contains(place.slot); });
    chooseSlot(worn_.contains(slot_) ? slot_ : first == std::end(PLACES) ? 0 : first->slot);
}

void HeroPages::addPiece(Node& page, int64_t slot, const packData::SlotEntry& piece) {
    auto* record = equipStrengthenLayer::getRoleEquipmentList(piece.wuPingId);
    auto* good = packData::getGoodTemple(piece.goodTempleId);
    if (!record || !good)
        return;
    Vec2 place = placeOf(slot);
    auto icon = engine::Sprite::create(piece.image);
    icon->setScale(ICON_SCALE);
    page.put(icon, place);
    if (marksUpgrades_ && packData::getCanUpEquipment().contains(piece.goodTempleId)) {
        auto mark = engine::Sprite::create("ui/common/equipUp.png");
        page.put(mark, place + Vec2{icon->width(), -icon->height()} * (ICON_SCALE / 2), {.anchor = {{1, 0}}});
    }

    float y = place.y - icon->height() * ICON_SCALE / 2 - CAPTION_GAP;
    auto name = engine::Label::create(markedName(*good, record->enchantingLevel), {.size = CAPTION_SIZE},
                                      {CAPTION_WIDTH, 0}, engine::Align::Center);
    name->setColor(GEnum::colorOf(GEnum::EquipmentColor, record->enchantingLevel > 0 ? 4 : good->quality));
    page.put(name, {place.x, y}, {.anchor = {{0.5F, 1}}});
    if (good->goodId == good->iconId) {
        auto level = engine::Label::create(format(text("RefineWindow_refineLevel"), record->refiningLevel),
                                           {.size = CAPTION_SIZE});
        page.put(level, {place.x, y - name->height()}, {.anchor = {{0.5F, 1}}});
    }
    auto area = engine::MenuItem::area(TOUCHES);
    area->onTap([this, slot] { chooseSlot(slot); });
    page.put(area, place + Vec2{0, 41 - TOUCHES.height / 2});
}

void HeroPages::chooseSlot(int64_t slot) {
    slot_ = slot;
    if (glow_)
        glow_->removeFromParent();
    glow_ = nullptr;
    if (slot_ != 0) {
        glow_ = engine::Sprite::create("ui/equip/wuqi_overSkin.png");
        pages_[static_cast<size_t>(list_->list().getPageIndex() - 1)]->put(glow_, placeOf(slot_));
    }
    onChosen_.call("chosen", chosen());
}

void HeroPages::choose(int64_t itemId) {
    for (auto& [slot, piece] : worn_)
        if (piece.wuPingId == itemId)
            return chooseSlot(slot);
}

int64_t HeroPages::chosen() const {
    auto piece = worn_.find(slot_);
    return piece == worn_.end() ? 0 : piece->second.wuPingId;
}
