#include "client/journeys/instance/InstanceHeroWindow.h"

#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/UtilityFunction.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readWhile.h"
#include "base/net/sendOnce.h"
#include "client/journeys/instance/CopySceneRequestHandler.h"
#include "client/journeys/instance/HeroicInstanceRecord.h"
#include "client/journeys/instance/HeroicInstanceSweepDialogBoxLayer.h"
#include "client/journeys/instance/instanceEntry.h"
#include "client/journeys/instance/instanceTip.h"
#include "client/journeys/instance/packetIds.h"

using instanceData::InstanceRecord;

namespace {

bool challenged = false;
int64_t lastCity = 0;
const ForgetsPlayer forgets([] {
    challenged = false;
    lastCity = 0;
});

std::string markPicture() {
    return instanceData::getFindInstanceID() - playerInfo::getEliteInstance() >= 2
               ? "ui/instance/clearPrevious_background.png"
               : "ui/instance/bgInstanceTip_background.png";
}

void offer(engine::MenuItem& button, bool offered) {
    button.setVisible(offered);
    button.setEnabled(offered);
}

void offerCity(LButton& button, const commonData::CityName& city) {
    button.setString(city.cityName);
    offer(button, city.cityID > 0 && !instanceData::getCrrCityHeroArr(city.cityID).empty());
}

} // namespace

void InstanceHeroWindow::open(int64_t cityId) { openWindow<InstanceHeroWindow>(cityId); }

void InstanceHeroWindow::openAgain() {
    if (lastCity == 0)
        lastCity = playerInfo::getSceneID();
    open(lastCity);
}

void InstanceHeroWindow::FindGoodInstance(int64_t instanceId) {
    instanceData::setFindInstanceID(instanceId);
    open(instanceData::getCityByInstance(instanceId));
}

bool InstanceHeroWindow::getChallengeStatu() { return challenged; }
void InstanceHeroWindow::setChallengeStatu(bool pending) { challenged = pending; }

InstanceHeroWindow::InstanceHeroWindow(int64_t cityId)
    : ModalWindow({.frame = "ui/common/instanceWinBG_background.png", .size = {}}) {
    FSW(panel());
    playerInfo::dispatchEvent(Event::Event_Instances);
    onClose([] { instanceData::setFindInstanceID(0); });
    panel().put(engine::Sprite::create("ui/instance/InstanceHero_upSkin.png"),
                {panel().width() / 2, panel().height() - 44});
    addFoot();
    setCity(cityId);
    readWhile(*this, NetPacketID::kEliteCopyRecordID, [this](BuffPacket&) { setCity(crrCity_); });
}

void InstanceHeroWindow::addFoot() {
    auto foot = engine::Sprite::create("ui/instance/instanceBG2_background.png");
    panel().put(foot, {panel().width() / 2, 56});
    constexpr float MARGIN = 10, MIDDLE = 42;
    auto put = [&](const auto& button, float x) { foot->put(button, {x, MIDDLE - button->height() / 2}); };
    auto cityButton = [&](bool isNext) {
        auto button = LButton::create(
            "ui/instance/prevCityBtn_upSkin.png",
            {.down = "ui/instance/prevCityBtn_downSkin.png", .caption = " ", .flipX = isNext, .fontSize = 20});
        button->setTapHandler([this, isNext] { setCity(crrCity_ + (isNext ? 1 : -1)); });
        put(button, isNext ? foot->width() - button->width() - MARGIN : MARGIN);
        return button;
    };
    butLeft_ = cityButton(false);
    butRight_ = cityButton(true);

    foot->put(createStaminaRow(), {190, MIDDLE - 25});
    auto smallButton = [&](const char* caption, float x, void (InstanceHeroWindow::*act)()) {
        auto button = UiButton::create("ui/common/smallBtn_upSkin.png", "ui/common/smallBtn_downSkin.png",
                                       "ui/common/smallBtn_disabled.png", text(caption));
        button->setTapHandler([this, act] { (this->*act)(); });
        put(button, x);
        return button;
    };
    butSweep_ = smallButton("Instance_ClearOut", 525, &InstanceHeroWindow::sweepCrrCityHeroicInstances);
    butRefresh_ = smallButton("HEROIC_INSTANCE_REFRESH", 642, &InstanceHeroWindow::refreshCrrCityHeroicInstances);
}

void InstanceHeroWindow::setCity(int64_t cityId) {
    crrCity_ = cityId;
    lastCity = cityId;
    offer(*butRefresh_, HeroicInstanceRecord::hasCityHeroicInstancePassToday(cityId));
    offer(*butSweep_, newFunction::judgePlayerFunction(GEnum::EFunctionId::HeroMopUpID_28) &&
                          !HeroicInstanceRecord::isAllCityHeroicInstancesPassToday(cityId));
    offerCity(*butLeft_, commonData::getPerCityIDAndName(cityId));
    offerCity(*butRight_, commonData::getNextCityIDAndName(cityId));

    removeTip();
    tiles_.clear();
    if (pages_)
        pages_->removeFromParent();
    pages_ = InstancePages::create(
        instanceData::getCrrCityHeroArr(cityId),
        [this](const InstanceRecord& instance) { return createTile(instance); }, markPicture());
    panel().put(pages_, {(panel().width() - pages_->width()) / 2, 124});
}

// --- Its instances

Ref<InstanceButton> InstanceHeroWindow::createTile(const InstanceRecord& instance) {
    auto tile = InstanceButton::create([this, &instance](int64_t) { showTip(instance); });
    tile->setData(instance);
    tiles_[instance.instanceID] = tile;

    auto challenge = UiButton::create("ui/common/advance_upSkin.png", "ui/common/advance_downSkin.png",
                                      "ui/common/advance_disabledSkin.png", text("Helper_chanllange"));
    challenge->setScale(0.8F);
    challenge->setVisible(instance.enable);
    challenge->setEnabled(!HeroicInstanceRecord::isHeroicInstancePassToday(instance.instanceID));
    challenge->setTapHandler([id = instance.instanceID] { enterInstance(id); });
    tile->put(challenge, {(tile->width() - challenge->width() * challenge->scale()) / 2, 0}, {.z = 3});
    return tile;
}

// It scrolls with the tile, and stays within the page.
void InstanceHeroWindow::showTip(const InstanceRecord& instance) {
    removeTip();
    auto tile = tiles_.find(instance.instanceID);
    if (tile == tiles_.end() || !tile->second)
        return;
    auto tip = createInstanceTip(instance, [this] { removeTip(); });
    const Vec2 middle = tile->second->position() + Vec2{tile->second->width() / 2, tile->second->height() / 2};
    auto within = [](float middle, float length, float room) {
        return std::max(0.0F, std::min(middle - length / 2, room - length));
    };
    tile->second->parent()->put(tip,
                                {within(middle.x, tip->width(), InstancePages::SIZE.width),
                                 within(middle.y, tip->height(), InstancePages::SIZE.height)},
                                {.z = 2});
    tip_ = tip;
}

void InstanceHeroWindow::removeTip() {
    if (tip_)
        tip_->removeFromParent();
}

// --- The city

void InstanceHeroWindow::refreshCrrCityHeroicInstances() {
    constexpr int64_t ANSWER = NetPacketID::kRefreshHeroicInstanceID;
    if (isAwaited(ANSWER)) // the next one has another price, if there is one
        return;
    if (!commonData::getGuideConfigData(GEnum::EFunctionId::ReseHerotID_68_VIP3, playerInfo::getVipInfo().vipLevel)) {
        showMessage(text("HEROIC_INSTANCE_REFRESH_VIP_LEVEL_TOO_LOW"));
        return;
    }
    if (!HeroicInstanceRecord::hasRemainRefreshCount(crrCity_)) {
        showMessage(text("HEROIC_INSTANCE_REFRESH_TIME_OUT"));
        return;
    }
    const int64_t price = FunctionConfig::getFunctionCost(GEnum::ESystemPrice::HeroicInstanceFresh, 0,
                                                          HeroicInstanceRecord::getCityRefreshCount(crrCity_));
    showMessage(format(text("HEROIC_INSTANCE_REFRESH_COST_TIP"), UtilityFunction::numFormat(price)),
                {.owner = this, .confirm = [city = crrCity_, price] {
                     if (!HeroicInstanceRecord::hasCityHeroicInstancePassToday(city)) // since midnight
                         return;
                     if (playerInfo::getLongBi() < price)
                         showMessage(text("HEROIC_INSTANCE_REFRESH_LONGBI_NOT_ENOUGH"));
                     else
                         sendOnce(ANSWER, [city] { CopySceneRequestHandler::SendRefreshHeroicInstancePacket(city); });
                 }});
}

void InstanceHeroWindow::sweepCrrCityHeroicInstances() {
    const int64_t city = crrCity_;
    close();
    HeroicInstanceSweepDialogBoxLayer::showSweepDialog(0, city);
}
