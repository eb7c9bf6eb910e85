#include "client/items/equip/fightCapacityLayer.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"

namespace fightCapacityLayer {

namespace {

constexpr double GATHER = 0.1, FLOAT = 0.5;
constexpr Color3 RISEN{0, 255, 0}, FALLEN{99, 44, 137};

int64_t change = 0; // of all news since the last notice
Weak<Node> layer;   // while a notice gathers or floats

void end() { std::exchange(layer, nullptr)->removeFromParent(); }

void show() {
    if (change == 0)
        return end();
    bool risen = change > 0;
    auto notice = engine::Label::create(format(text("Fight_Capacity_Tip"), std::abs(change)),
                                        {.size = FONT_DEF_SIZE, .outline = risen ? ccBLACK : ccRYELLOW});
    notice->setColor(risen ? RISEN : FALLEN);
    notice->setScale(FS());
    notice->setPosition(winSize.width / 2, 200 * FS());
    notice->setCascadesOpacity(true);
    auto arrow = engine::Sprite::create(risen ? "ui/battle/add.png" : "ui/battle/remove.png");
    arrow->setAnchor(0, 0.5F);
    arrow->setPosition(notice->width() + 10, 16);
    notice->addChild(arrow);
    layer->addChild(notice);
    notice->runAction(act::sequence(act::spawn(act::moveBy(FLOAT, {0, (risen ? 50 : -50) * FS()}), act::fadeOut(FLOAT)),
                                    act::call(end)));
}

} // namespace

void createLayer(int64_t newValue) {
    change += newValue - playerInfo::getEffectivenessVal();
    if (layer || !engine::runningScene())
        return;
    auto created = engine::Layer::create();
    // However it goes, also with its scene: the next notice starts afresh.
    created->onExit([] { change = 0; });
    engine::runningScene()->addChild(created, 65535);
    layer = created;
    created->delay(GATHER, show);
}

} // namespace fightCapacityLayer
