#include "base/kit/itemCell.h"

namespace {
constexpr const char* GLOW = "ui/common/danyunge_bg.png";
constexpr float COUNT_SCALE = 0.6F;
} // namespace

std::string iconOf(int64_t iconId) { return "goodIco/" + std::to_string(iconId) + ".png"; }

void addQualityFrame(Node& icon, int64_t quality) {
    if (quality < 1 || quality > 5)
        return;
    auto frame = engine::Sprite::create("ui/common/border_" + std::to_string(quality) + ".png");
    frame->setPosition(icon.width() / 2, icon.height() / 2);
    icon.addChild(frame);
}

Ref<engine::Sprite> itemPicture(const ItemLook& look) {
    auto icon = look.icon.sprite();
    icon->setScale(look.iconScale);
    icon->setGrey(look.isGrey);
    addQualityFrame(*icon, look.border);
    if (look.count >= (look.showsOne ? 1 : 2)) {
        auto count = engine::BitmapLabel::create(std::to_string(look.count), "ui/font/white.fnt");
        count->setScale(COUNT_SCALE);
        icon->put(count, {icon->width(), 0}, {.anchor = {{1, 0}}, .z = 1});
    }
    return icon;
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
    content_ = nullptr;
    if (!look.icon)
        return;
    content_ = itemPicture(look);
    put(content_, {width() / 2, height() / 2}, {.z = 1});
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
