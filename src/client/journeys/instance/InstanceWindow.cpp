#include "client/journeys/instance/InstanceWindow.h"

#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/items/backpack/heChengClickEvent.h"
#include "client/journeys/instance/InstanceHeroWindow.h"
#include "client/journeys/instance/InstanceSweepDialogBoxLayer.h"
#include "client/journeys/instance/instanceEntry.h"
#include "client/journeys/instance/instancePages.h"

namespace {

using namespace GEnum::EFunctionId;

// What to do about the instance that is looked for.
std::string markPicture() {
    int64_t wanted = instanceData::getFindInstanceID(), progress = playerInfo::getNormalInstance();
    if (wanted <= progress && newFunction::judgePlayerFunction(CommonMopUpID_21))
        return "ui/instance/wayFinding_background.png";
    return wanted - progress >= 2 ? "ui/instance/clearPrevious_background.png"
                                  : "ui/instance/bgInstanceTip_background.png";
}

} // namespace

namespace {
// Somebody wants what drops there.
const Hears wanted(playerInfo::events(), heChengClickEvent::Event_FindInstance, [](const EventData& instance) {
    constexpr int64_t FIRST_HEROIC = 2000;
    const int64_t id = instance.number();
    id >= FIRST_HEROIC ? InstanceHeroWindow::FindGoodInstance(id) : InstanceWindow::FindGoodInstance(id);
});
} // namespace

void InstanceWindow::open(int64_t cityId) { openWindow<InstanceWindow>(cityId); }

void InstanceWindow::FindGoodInstance(int64_t instanceId) {
    instanceData::setFindInstanceID(instanceId);
    open(instanceData::getCityByInstance(instanceId));
}

InstanceWindow::InstanceWindow(int64_t cityId)
    : ModalWindow({.frame = "ui/common/instanceWinBG_background.png", .size = {}}) {
    FSW(panel());
    playerInfo::dispatchEvent(Event::Event_Instances);
    onClose([] { instanceData::setFindInstanceID(0); });

    auto sweep = [this](int64_t id) {
        close();
        InstanceSweepDialogBoxLayer::showSweepDialog(id);
    };
    auto pages = InstancePages::create(
        instanceData::getCrrCityInstanceArr(cityId),
        [sweep](const instanceData::InstanceRecord& instance) {
            auto tile = InstanceButton::create(enterInstance, sweep);
            tile->setData(instance);
            return tile;
        },
        markPicture());
    panel().put(pages, {(panel().width() - pages->width()) / 2, 112});
    panel().put(engine::Sprite::create("ui/instance/Instance_upSkin.png"),
                {panel().width() / 2, panel().height() - 44});
    if (newFunction::judgePlayerFunction(BuyPowerID_9))
        panel().put(createStaminaRow(), {58, 26});
}
