// The novice guide in the bag: it leads from the first gift pack over what was in it to the transformation card, and
// shows buttons that are new.
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/globals.h"
#include "base/lib/libAnimation.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/items/backpack/Bag.h"
#include "client/items/backpack/packData_buttons.h"
#include "client/items/backpack/trainingLayer.h"

using namespace GEnum::EGuideList;
using GEnum::EFunctionId::FosterID_5;
using newhandGuide::getNewhandValue;
using newhandGuide::setNewhandTab;
using rolePackLayer::AskedBy;

namespace {

constexpr int64_t FIRST_GIFT = 4300, ITS_ARMOUR = 5007;

void pointAt(Node& button, Vec2 place, float turn = 0) {
    auto arrow = libAnimation::createGuideBoult(true);
    arrow->setPosition(place);
    arrow->setRotation(turn);
    button.addChild(arrow, 10);
}

bool pass(int64_t guide, int64_t from, int64_t to) {
    if (getNewhandValue(guide) != from)
        return false;
    setNewhandTab(guide, to);
    return true;
}

bool isReadyCard(const packData::SlotEntry& item) { // others cost coins first
    const auto tip = packData::getWuPingInfo(item.wuPingId, packData::TipPlace::Pack);
    return tip && tip->goodType == packData::EGoodType::ChangeCard && !tip->isToBeActivated();
}

} // namespace

// Each hero's page has buttons of its own.
void Bag::guideToButtons() {
    auto step = [](int64_t guide) { return getNewhandValue(guide).value_or(0); };
    if (training_ && newFunction::getNewGuildConfigID() == FosterID_5 && trainingLayer::getGuideState() == 1 &&
        step(FosterID_5) < 2) {
        pointAt(*training_, {70, 50}, 270);
        setNewhandTab(FosterID_5, 1);
    }
    if (potion_ && step(UsePotion) >= 1) {
        pointAt(*potion_, {70, 50}, 270);
        setNewhandTab(UsePotion, 2);
    }
    if (flower_ && step(Flower) >= 1) {
        pointAt(*flower_, {70, 50}, 270);
        setNewhandTab(Flower, 2);
    }
    if (shop_ && pass(PropStore, 1, 2))
        pointAt(*shop_, {55, 5}, 90);
}

// Its step moves on with the arrow.
bool Bag::guideToItem(bool (*isIt)(const packData::SlotEntry&), int64_t step) {
    for (auto& [pos, item] : packData::getPackWuPingToPos())
        if (isIt(item)) {
            constexpr Vec2 LEFT_OF_IT{-35, 29}; // where the arrow's turned picture begins
            pack().showSlot(pos);
            pointAt(panel(), pack().position() + pack().middleOf(pos) + LEFT_OF_IT, 180);
            setNewhandTab(OpenGiftbag, step);
            return true;
        }
    return false;
}

void Bag::guideToGift() {
    if (getNewhandValue(OpenGiftbag) == 2 &&
        guideToItem([](const packData::SlotEntry& item) { return item.goodTempleId == FIRST_GIFT; }, 3))
        appsFlyer("OpenGiftbagStart");
    if (getNewhandValue(OpenGiftbag) == 5)
        guideToItem([](const packData::SlotEntry& item) { return item.goodTempleId == ITS_ARMOUR; }, 6);
}

void Bag::guideOpened(AskedBy by) { pass(OpenGiftbag, by == AskedBy::TwoTaps ? 3 : 4, 5); }

void Bag::guideDressed(AskedBy by, bool passed) {
    auto step = getNewhandValue(OpenGiftbag);
    if ((step == 7 || (step == 6 && by == AskedBy::TwoTaps && passed)) && !guideToItem(isReadyCard, 8))
        libAnimation::boultRemove(); // from where the armour was
}

void Bag::guideShifted() {
    auto step = getNewhandValue(OpenGiftbag);
    if (step != 8 && step != 9)
        return;
    pointAt(*close_, {0, 80}, 180);
    appsFlyer("OpenGiftbagEnd");
}

void Bag::guideAway() {
    if (getNewhandValue(FosterID_5) == 5) {
        newhandGuide::clearNewhandTab();
        newFunction::setNewGuildConfigID({});
    } else if (getNewhandValue(FosterID_5) == 1) {
        libAnimation::boultRemove();
        newhandGuide::clearNewhandTab();
    }
}

bool Bag::endGuide(int64_t guide, int64_t step) {
    if (getNewhandValue(guide) != step)
        return false;
    libAnimation::boultRemove();
    newhandGuide::clearNewhandTab();
    return true;
}
