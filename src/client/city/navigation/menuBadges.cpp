#include "client/city/navigation/menuBadges.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/staticData/itemTables.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/signPics/WorldEvent.h"
#include "client/city/signPics/handTouch.h"
#include "client/items/backpack/CountDown.h"
#include "client/offers/superValue/CountDown.h"
#include "client/offers/superValue/superValueData.h"

namespace menuBadges {

namespace {

Weak<engine::Label> helperCount;

// A number on a small plate at the upper right of the icon.
Ref<engine::Label> addCount(Node& entry) {
    auto plate = engine::Sprite::create("ui/menu/gold2MBg_background.png");
    plate->setAnchor(1, 0);
    plate->setPosition(entry.width() - 4, 50);
    entry.addChild(plate, 4);
    auto label = engine::Label::create("", FONT_NAME, FSX(9));
    label->setPosition(plate->width() / 2, plate->height() / 2);
    plate->addChild(label);
    return label;
}

// On the lower part of the icon, over its name: under that the next row begins, and the people of the city.
void addPlate(Node& entry, const Ref<Node>& plate) {
    constexpr float NAME = 18;
    if (plate)
        entry.put(plate, {entry.width() / 2, NAME}, {.anchor = {{0.5F, 0}}, .z = 4});
}

void updateGoldCount(engine::Label& count) {
    int64_t left = FunctionConfig::getRemainCount(GEnum::EFunctionConfig::DianJinShou);
    count.setText(std::to_string(left));
    if (left > 0)
        return;
    MenuBottom::rebuildMenuLayerTopPage();
    handTouch::btnClose();
}

} // namespace

void addHelperCount(Node& entry) {
    auto count = addCount(entry);
    helperCount = count;
    updateHelperLabel();
    for (const auto* event : commonData::worldEventInfo())
        if (event->wEventtype != 0 && newFunction::judgePlayerFunction(event->wEventId))
            playerInfo::addEventListener(*count, std::to_string(event->wEventtype), updateHelperLabel);
}

void updateHelperLabel() {
    if (!helperCount)
        return;
    int64_t left = WorldEvent::getParticipateWorldTotal();
    helperCount->setText(std::to_string(left));
    helperCount->parent()->setVisible(left > 0);
}

void addGoldCount(Node& entry) {
    using GEnum::EFunctionConfig::DianJinShou;
    auto count = addCount(entry);
    count->setText(std::to_string(FunctionConfig::getRemainCount(DianJinShou)));
    playerInfo::addEventListener(*count, std::to_string(DianJinShou),
                                 [count = count.get()] { updateGoldCount(*count); });
}

void addOnlineCountdown(Node& entry) { addPlate(entry, CountDown::create()); }
void addOfferCountdown(Node& entry) {
    addPlate(entry, superValueCountDown::create(superValueData::getEndTime().value_or(0)));
}

void addState(Node& entry, const std::string& state) {
    constexpr Size PLATE{88, 28};
    constexpr float MARGINS = 16;
    auto plate = engine::NineSlice::create("ui/common/servertime_background.png", {14, 0, 67, 28}, PLATE);
    putLine(*plate, state, {PLATE.width / 2, PLATE.height / 2}, PLATE.width - MARGINS, FSX(9), ccWHITE);
    addPlate(entry, plate);
}

} // namespace menuBadges
