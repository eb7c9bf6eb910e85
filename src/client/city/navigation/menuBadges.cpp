#include "client/city/navigation/menuBadges.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/staticData/itemTables.h"
#include "client/city/signPics/WorldEvent.h"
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

void addUnder(Node& entry, const Ref<Node>& badge) {
    if (badge)
        entry.put(badge, {8, -FSY(13)}, {.anchor = {{0, 0}}, .z = 4});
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
    addCount(entry)->setText(std::to_string(FunctionConfig::getRemainCount(GEnum::EFunctionConfig::DianJinShou)));
}

void addOnlineCountdown(Node& entry) { addUnder(entry, CountDown::create()); }
void addOfferCountdown(Node& entry) {
    addUnder(entry, superValueCountDown::create(superValueData::getEndTime().value_or(0)));
}

} // namespace menuBadges
