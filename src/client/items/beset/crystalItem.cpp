#include "client/items/beset/crystalItem.h"

#include "base/common/colors.h"
#include "base/staticData/growthTables.h"

namespace {

constexpr Size CELL{88, 86};
constexpr const char* OPEN = "ui/beset/circleNormal.png";
constexpr const char* CLOSED = "ui/beset/circledisabled.png";
constexpr float NAME_BELOW = 3, WIDEST_NAME = 98, STARS_ABOVE = 53, STARS_OVERLAP = 4;

void addName(Node& image, const commonData::Crystal& row) {
    std::string name = row.name;
    if (size_t blank = name.find(' '); blank != std::string::npos)
        name[blank] = '\n';
    auto label = engine::Label::create(name, {.size = FONT_NINE_SIZE, .outline = ccBLACK}, {}, engine::Align::Center);
    label->setColor(colorOfCrystal(row.id));
    label->setScale(std::min(1.0F, WIDEST_NAME / label->width()));
    image.put(label, {image.width() / 2, -NAME_BELOW}, {.anchor = {{0.5F, 0.5F}}});
}

void addStars(Node& image, size_t count) {
    std::vector<Ref<engine::Sprite>> stars;
    for (size_t i = 0; i < count; ++i)
        stars.push_back(engine::Sprite::create("ui/beset/star.png"));
    float step = stars.front()->width() - STARS_OVERLAP;
    float x = (image.width() - step * static_cast<float>(count) - STARS_OVERLAP) / 2;
    for (auto& star : stars) {
        image.put(star, {x, STARS_ABOVE}, {.anchor = {{0, 0}}});
        x += step;
    }
}

} // namespace

std::string pictureOfCrystal(int64_t crystalId) { return "ui/beset/" + std::to_string(crystalId) + ".png"; }

Color3 colorOfCrystal(int64_t crystalId) {
    const auto* row = commonData::getCrystalData(crystalId);
    return row ? GEnum::colorOf(GEnum::CrystalColor, row->type2 + 1) : ccWHITE;
}

Ref<crystalItem> crystalItem::create(int64_t inventory, int64_t pos) {
    auto cell = engine::make<crystalItem>();
    cell->inventory_ = inventory;
    cell->pos_ = pos;
    cell->setContentSize(CELL);
    cell->ground_ = engine::Sprite::create(OPEN);
    cell->put(cell->ground_, {CELL.width / 2, CELL.height / 2});
    return cell;
}

Ref<crystalItem> crystalItem::copyOf(const besetData::CrystalRecord& crystal) {
    auto cell = engine::make<crystalItem>();
    cell->setContentSize(CELL);
    cell->show(crystal);
    return cell;
}

void crystalItem::show(besetData::CrystalRecord crystal) {
    removeImage();
    crystal_ = std::move(crystal);
    if (ground_)
        ground_->setTexture(crystal_.isActive ? OPEN : CLOSED);
    if (!hasItem())
        return;
    image_ = engine::Sprite::create(pictureOfCrystal(crystal_.crystalId));
    if (const auto* row = commonData::getCrystalData(crystal_.crystalId))
        addName(*image_, *row);
    if (crystal_.propertyTab.size() > 1)
        addStars(*image_, crystal_.propertyTab.size());
    put(image_, {CELL.width / 2 + 1, CELL.height / 2 + 1});
}

void crystalItem::removeImage() {
    if (image_)
        image_->removeFromParent();
    image_ = nullptr;
}
