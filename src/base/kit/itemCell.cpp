#include "base/kit/itemCell.h"

namespace {
constexpr const char* GLOW = "ui/common/danyunge_bg.png";
constexpr float COUNT_MARGIN = 8;
} // namespace

std::string iconOf(int64_t iconId) { return "goodIco/" + std::to_string(iconId) + ".png"; }

void addQualityFrame(Node& icon, int64_t quality) {
    if (quality < 1 || quality > 5)
        return;
    auto frame = engine::Sprite::create("ui/common/border_" + std::to_string(quality) + ".png");
    frame->setPosition(icon.width() / 2, icon.height() / 2);
    icon.addChild(frame);
}

Ref<ItemCell> ItemCell::create(const ItemLook& look) {
    auto cell = engine::make<ItemCell>();
    cell->setAnchor(0, 0);
    if (!look.background.empty())
        cell->setNormal(engine::Sprite::create(look.background));
    else
        cell->setContentSize(look.icon.size() * look.iconScale);
    cell->show(look);
    return cell;
}

void ItemCell::show(const ItemLook& look) {
    if (content_)
        content_->removeFromParent();
    content_ = Node::create();
    addChild(content_, 1);
    if (!look.icon)
        return;
    auto icon = look.icon.sprite();
    icon->setScale(look.iconScale);
    icon->setGrey(look.isGrey);
    icon->setPosition(width() / 2, height() / 2);
    addQualityFrame(*icon, look.border);
    content_->addChild(icon);
    if (look.count < (look.showsOne ? 1 : 2))
        return;
    auto count = engine::Label::create(std::to_string(look.count), {.font = FONT_NAME, .size = 18, .outline = ccBLACK});
    count->setAnchor(1, 0);
    count->setPosition(width() - COUNT_MARGIN, COUNT_MARGIN / 2);
    content_->addChild(count);
}

void ItemCell::setChosen(bool chosen) {
    if (!glow_ && chosen) {
        glow_ = engine::Sprite::create(GLOW);
        glow_->setPosition(width() / 2, height() / 2);
        addChild(glow_, 2);
    }
    if (glow_)
        glow_->setVisible(chosen);
}
