#include "client/journeys/instance/InstanceButton.h"

#include "base/common/GEnum.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "client/journeys/instance/HeroicInstanceRecord.h"
#include "native/widgets.h"

using instanceData::InstanceRecord;

namespace {

constexpr float MIDDLE = InstanceButton::SIZE.width / 2;

// A piece of the place that the instance leads through; each one shows another, from the left to the right.
Ref<engine::Sprite> viewOf(const InstanceRecord& instance) {
    constexpr Size VIEW{144, 168};
    constexpr float SCALE = 0.62F, MOST = 10, SKY = 80; // above the hills
    const auto map = IMAGE("mapdata/" + std::to_string(instance.warSceneID) + "_f.jpg");
    const Size part{VIEW.width / SCALE, VIEW.height / SCALE};
    const float way = static_cast<float>((instance.StageLevel - 1) % static_cast<int64_t>(MOST)) / (MOST - 1);
    auto view = engine::Sprite::create({map, {way * (map->width() - part.width), SKY, part.width, part.height}});
    view->setScale(SCALE);
    view->setPosition(MIDDLE, 29 + VIEW.height / 2);
    return view;
}

} // namespace

Ref<InstanceButton> InstanceButton::create(Handler onEnter, Handler onSweep) {
    auto tile = engine::make<InstanceButton>();
    InstanceButton* self = tile.get();
    self->setContentSize(SIZE);
    self->onEnter_ = std::move(onEnter);
    self->onSweep_ = std::move(onSweep);

    self->butEnter_ = UiButton::create("ui/instance/butInstance_upSkin.png", "ui/instance/butInstance_downSkin.png",
                                       "ui/instance/butInstance_disabledSkin.png");
    self->butEnter_->setPosition((SIZE.width - self->butEnter_->width()) / 2,
                                 (SIZE.height - self->butEnter_->height()) / 2);
    self->butEnter_->setTapHandler([self] { self->onEnter_.call("instance", self->instanceId_); });
    self->addChild(self->butEnter_);

    self->extras_ = Node::create();
    self->addChild(self->extras_, 1);

    self->name_ =
        engine::Label::create("", {.size = 20, .outline = ccBLACK, .outlineWidth = 1}, {124, 0}, engine::Align::Center);
    self->name_->setAnchor(0.5F, 0);
    self->name_->setPosition(MIDDLE, 70); // over the stars
    self->addChild(self->name_, 2);
    self->number_ = engine::BitmapLabel::create("0", "ui/font/sweet2.fnt");
    self->number_->setPosition(MIDDLE, 170);
    self->addChild(self->number_, 2);

    self->butClearOut_ = UiButton::create("ui/instance/butCleanOut_downSkin.png", "ui/instance/butCleanOut_upSkin.png");
    self->butClearOut_->setPosition(MIDDLE - self->butClearOut_->width() / 2, 4);
    self->butClearOut_->setTapHandler([self] { self->onSweep_.call("sweep", self->instanceId_); });
    self->addChild(self->butClearOut_, 3);
    return tile;
}

void InstanceButton::setData(const InstanceRecord& instance) {
    const bool heroic = instance.type == GEnum::EInstanceType::HoreIndstance;
    const bool doneToday = heroic && HeroicInstanceRecord::isHeroicInstancePassToday(instance.instanceID);
    write(instance, instance.enable, doneToday);
    name_->setVisible(instance.enable);
    number_->setVisible(number_->isVisible() && instance.enable);
    butEnter_->setEnabled(instance.enable && !doneToday);
    if (!instance.enable)
        extras_->put(engine::Sprite::create("ui/henchman/lock.png"), {MIDDLE, SIZE.height / 2});
    butClearOut_->setVisible(instance.pass && !heroic &&
                             newFunction::judgePlayerFunction(GEnum::EFunctionId::CommonMopUpID_21));
    if (instance.pass)
        addStars(instance.score);
}

void InstanceButton::setDataName(const InstanceRecord& instance) {
    write(instance, true, false);
    butClearOut_->setVisible(false);
}

void InstanceButton::write(const InstanceRecord& instance, bool showsBoss, bool greyBoss) {
    instanceId_ = instance.instanceID;
    name_->setText(instance.subName);
    number_->setText(std::to_string(instance.StageLevel));
    extras_->removeAllChildren();
    if (view_)
        view_->removeFromParent();
    view_ = viewOf(instance);
    addChild(view_, -1);
    const bool boss = instance.isBoss == 0 && showsBoss;
    number_->setVisible(!boss);
    if (!boss)
        return;
    std::string file = format("instanceIco/%d.png", instance.bossImage);
    auto picture = greyBoss ? Ref<engine::Sprite>(native::ZQGraySprite::create(file)) : engine::Sprite::create(file);
    picture->setPosition(MIDDLE, SIZE.height / 2 + 20);
    extras_->addChild(picture);
}

void InstanceButton::addStars(int64_t count) {
    constexpr float STEP = 30;
    float x = MIDDLE - STEP * static_cast<float>(count - 1) / 2;
    for (int64_t i = 0; i < count; ++i, x += STEP) {
        auto star = engine::Sprite::create("ui/instance/bgStart_background.png");
        star->setPosition(x, 56);
        extras_->addChild(star, 1);
    }
}
