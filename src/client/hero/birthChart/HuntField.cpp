#include "client/hero/birthChart/HuntField.h"

#include "base/staticData/itemTables.h"
#include "client/hero/birthChart/horoscopeLook.h"

namespace {

constexpr size_t COLUMNS = 7, ROWS = 3;
constexpr float STEP = 100; // cells and the space between them

Vec2 placeOf(size_t index) {
    size_t row = std::min(index / COLUMNS, ROWS - 1);
    return {STEP * static_cast<float>(index - row * COLUMNS), STEP * static_cast<float>(ROWS - 1 - row)};
}

} // namespace

HuntField::HuntField(std::function<void(const Hunted&)> onTap)
    : onTap_(std::move(onTap)) {
    setContentSize(STEP * COLUMNS, STEP * ROWS);
}

void HuntField::show(const std::vector<Hunted>& field) {
    auto before = std::exchange(cells_, {});
    for (size_t i = 0; i < field.size(); ++i) {
        auto known = before.extract(field[i].id);
        auto cell = known ? known.mapped() : createCell(field[i]);
        cell->setPosition(placeOf(i));
        cells_[field[i].id] = cell;
    }
    for (auto& [id, cell] : before)
        cell->removeFromParent();
}

Ref<LButton> HuntField::createCell(const Hunted& hunted) {
    auto cell = LButton::create("ui/birthChart/horo_up.png", "ui/birthChart/horo_down.png");
    if (const auto* kind = commonData::getHoroscopeById(hunted.templateId))
        cell->put(horoscopeFace(*kind, false, cell->contentSize()), {0, 0}, {.z = 1});
    cell->setTapHandler([this, hunted] { onTap_.call("field", hunted); });
    addChild(cell);
    return cell;
}

Ref<LButton> HuntField::take(int64_t id) {
    auto cell = cells_.extract(id);
    if (!cell)
        return nullptr;
    cell.mapped()->setEnabled(false);
    cell.mapped()->setZ(1);
    return cell.mapped();
}

void HuntField::flyTo(int64_t id, const Node& bag) {
    constexpr double SECONDS = 0.5;
    if (auto cell = take(id))
        cell->runAction(act::sequence(act::moveTo(SECONDS, fromScreen(bag.toScreen().apply({0, 0}))), act::remove()));
}

void HuntField::sell(int64_t id) {
    constexpr double SECONDS = 0.5;
    constexpr float RISES = 70;
    auto cell = take(id);
    if (!cell)
        return;
    auto price = engine::Label::create("+5400", {.size = FONT_SM_SIZE, .outline = ccBLACK});
    price->setColor(ccGREEN);
    put(price, cell->position() + Vec2{cell->width() / 2, cell->height() / 2}, {.z = 1});
    price->runAction(act::sequence(act::spawn(act::moveBy(SECONDS, {0, RISES}), act::fadeOut(SECONDS)), act::remove()));
    cell->removeFromParent();
}
