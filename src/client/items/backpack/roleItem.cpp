#include "client/items/backpack/roleItem.h"

#include "base/UiFrame/LAnimation.h"
#include "base/common/colors.h"
#include "base/globals.h"
#include "base/lib/ControlHelper.h"
#include "base/staticData/characterTables.h"
#include "client/items/backpack/SlotGrid.h"
#include "client/items/backpack/gameGoodsItem.h"
#include "client/items/model/packAlert.h"

namespace {

constexpr float CELLS_TOP = 322, CELL_STEP = 84, LEFT_X = 12, RIGHT_X = 318;
constexpr Size FIGURE{189, 235};
constexpr float FIGURE_Y = 160, FEET_Y = 16, NAME_Y = 418, BAR_Y = 135;
constexpr float FIGURE_SCALE = 2, BAR_SCALE = 0.9F;
constexpr float FIRST_LINE_Y = 102, LINE_STEP = 27, COLUMNS_X[] = {26, 216};
constexpr float ATTRIBUTE_SIZE = 19;
constexpr Size SKILL_AREA{340, 27};

struct Place {
    int64_t slot;
    const char* outline;
};
constexpr Place PLACES[] = {
    // by rows
    {packData::ECategory::Necklace, "ui/backpack/21.png"}, {packData::ECategory::Head, "ui/backpack/26.png"},
    {packData::ECategory::Weapon, "ui/backpack/22.png"},   {packData::ECategory::Clothes, "ui/backpack/25.png"},
    {packData::ECategory::Ring, "ui/backpack/23.png"},     {packData::ECategory::Feet, "ui/backpack/24.png"},
};

} // namespace

Ref<roleItem> roleItem::create(int64_t heroId) {
    auto page = engine::make<roleItem>();
    page->heroId_ = heroId;
    if (auto hero = packData::getRole(heroId))
        page->build(*hero);
    page->redraw();
    return page;
}

void roleItem::build(const packData::RoleSheet& hero) {
    setContentSize(SIZE);
    addCells();
    addFigure(hero);
    addAttributes(hero);
}

void roleItem::addCells() {
    for (size_t i = 0; i < std::size(PLACES); ++i) {
        auto cell = gameItem::create({.pos = PLACES[i].slot, .background = PLACES[i].outline, .kind = SlotKind::Worn});
        put(cell, {i % 2 ? RIGHT_X : LEFT_X, CELLS_TOP - CELL_STEP * static_cast<float>(i / 2)});
        cells_.push_back(cell);
    }
}

void roleItem::addFigure(const packData::RoleSheet& hero) {
    figure_ = engine::NineSlice::create("ui/common/sudoku1.png", {20, 20, 56, 56}, FIGURE);
    put(figure_, {SIZE.width / 2, FIGURE_Y}, {.anchor = {{0.5F, 0}}});
    auto figure = LAnimation::getNpc(hero.imageRoleID);
    figure->setScale(FIGURE_SCALE);
    figure_->put(figure, {FIGURE.width / 2, FEET_Y}, {.anchor = {{0.5F, 0}}});
    name_ = engine::Label::create("", FONT_NAME, FONT_SMM_SIZE);
    name_->setColor(GEnum::QualityColor[static_cast<size_t>(hero.quality)]);
    put(name_, {SIZE.width / 2, NAME_Y});
    bar_ = engine::Sprite::create("ui/backpack/jindutiao_background.png");
    bar_->setScale(BAR_SCALE);
    put(bar_, {SIZE.width / 2, BAR_Y});
    experience_ = engine::Label::create("", {.font = FONT_NAME, .size = 16, .outline = ccBLACK});
    put(experience_, {SIZE.width / 2, BAR_Y}, {.z = 1});
}

// Six in two columns, then the special skill on a line of its own.
void roleItem::addAttributes(const packData::RoleSheet& hero) {
    for (size_t i = 0; i < hero.sx.size(); ++i) {
        Vec2 place{COLUMNS_X[i % 2], FIRST_LINE_Y - LINE_STEP * static_cast<float>(i / 2)};
        auto name = engine::Label::create(hero.sx[i].sxname, FONT_NAME, ATTRIBUTE_SIZE);
        name->setColor(ccLYELLOW);
        put(name, place, {.anchor = {{0, 0.5F}}});
        auto value = engine::Label::create("", FONT_NAME, ATTRIBUTE_SIZE);
        put(value, {place.x + name->width(), place.y}, {.anchor = {{0, 0.5F}}});
        values_.push_back(value);
        if (hero.sx[i].skillId == 0)
            continue;
        auto area = engine::MenuItem::area(SKILL_AREA);
        area->onTap([skill = hero.sx[i].skillId, value = Weak<Node>(value)] {
            auto& skills = commonData::getSkillXML();
            if (auto known = skills.find(skill); known != skills.end() && value)
                packAlert::explain(known->second->Description, *value);
        });
        put(area, {place.x, place.y}, {.anchor = {{0, 0.5F}}});
    }
}

void roleItem::redraw() {
    auto hero = packData::getRole(heroId_);
    if (hero && figure_)
        show(*hero, packData::getEquipmentToPos(heroId_));
}

void roleItem::show(const packData::RoleSheet& hero, const packData::Slots& worn) {
    for (auto& cell : cells_) {
        auto item = worn.find(cell->getItemPos());
        showItem(*cell, item == worn.end() ? nullptr : &item->second);
        cell->removeUpItem();
        if (item != worn.end() && item->second.isUp)
            cell->addUpItem();
    }
    name_->setText(hero.name + " " + text("LV_LEVEL") + std::to_string(hero.grade));
    float full = static_cast<float>(hero.jingYanShangXian);
    bar_->removeAllChildren();
    gameGoodsItem::drawJinDuTiao(full > 0 ? static_cast<float>(hero.jingYan) / full : 0, *bar_);
    experience_->setText(std::to_string(hero.jingYan) + "/" + std::to_string(hero.jingYanShangXian));
    for (size_t i = 0; i < values_.size(); ++i)
        values_[i]->setText(hero.sx[i].value);
}

gameItem* roleItem::cellAt(Vec2 screenPoint) const {
    for (auto& cell : cells_)
        if (cell->holds(screenPoint))
            return cell.get();
    return nullptr;
}
