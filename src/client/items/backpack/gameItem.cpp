#include "client/items/backpack/gameItem.h"

#include "base/globals.h"
#include "base/kit/itemCell.h"
#include "base/staticData/growthTables.h"
#include "base/staticData/itemTables.h"
#include "client/items/backpack/heChengClickEvent.h"
#include "engine/menu.h"

namespace {

constexpr float LOCK_SCALE = 1.6F;
constexpr const char* BORDER = "ui/common/danyunge_bg.png";

Weak<Node> oneBorder;
int64_t borderedItem = 0;

Ref<Node> centred(Node& cell, const Ref<Node>& mark, int z = 2) {
    cell.put(mark, {cell.width() / 2, cell.height() / 2}, {.z = z});
    return mark;
}

void drop(Ref<Node>& mark) {
    if (mark)
        mark->removeFromParent();
    mark = nullptr;
}

} // namespace

Ref<gameItem> gameItem::create(const SlotLook& look) {
    auto cell = engine::make<gameItem>();
    auto background = engine::Sprite::create(look.background);
    cell->setContentSize(background->contentSize());
    centred(*cell, background, -1);
    cell->look_ = look;
    if (look.isLock) {
        cell->lock_ = centred(*cell, engine::Sprite::create("ui/gem/lock.png"));
        cell->lock_->setScale(LOCK_SCALE);
    }
    return cell;
}

void gameItem::addItem(int64_t itemId, int64_t count, const std::string& image, std::optional<int64_t> templateId,
                       std::optional<int64_t> cardStatus) {
    if (picture_)
        return;
    itemId_ = itemId;
    count_ = count;
    image_ = image;
    templateId_ = templateId.value_or(0);
    cardStatus_ = cardStatus.value_or(cardStatus_);
    auto* good = commonData::getGoodInfo(templateId_);
    picture_ = itemPicture({.icon = image, .border = good ? good->border : 0, .count = count, .showsOne = true});
    centred(*this, picture_, 0);
    picture_->setGrey(getShowType() == 2);
}

void gameItem::removeItem() {
    if (picture_)
        picture_->removeFromParent();
    picture_ = nullptr;
}

void gameItem::resumeImage() { addItem(itemId_, count_, image_, templateId_); }

int gameItem::getShowType() const {
    auto* card = picture_ ? commonData::getTurnedCardInfo(templateId_) : nullptr;
    return card && card->cardtype == 1 && cardStatus_ == 0 ? 2 : 1;
}

void gameItem::unLock() {
    drop(lock_);
    look_.isLock = false;
}

void gameItem::addUpItem() {
    auto arrow = engine::MenuItem::ofPictures("ui/common/equipUp.png");
    arrow->onTap([this] { heChengClickEvent::equipmentUp(itemId_); });
    up_ = arrow;
    put(up_, {width(), 0}, {.anchor = {{1, 0}}, .z = 1});
}

void gameItem::removeUpItem() { drop(up_); }

void gameItem::addBorder() {
    removeBorder();
    if (picture_ || look_.isLock)
        oneBorder = centred(*this, engine::Sprite::create(BORDER));
    borderedItem = itemId_;
}

void gameItem::removeBorder() {
    if (oneBorder)
        oneBorder->removeFromParent();
}

void gameItem::followItem() {
    const auto* cell = oneBorder ? dynamic_cast<gameItem*>(oneBorder->parent()) : nullptr;
    if (cell && !cell->isLock() && !(cell->picture_ && cell->itemId_ == borderedItem))
        removeBorder();
}

void gameItem::addBorder2() {
    removeBorder();
    if (!border2_)
        border2_ = centred(*this, engine::Sprite::create(BORDER));
}

void gameItem::removeBorder2() { drop(border2_); }
