#include "client/luck/slots/goodInfoWindow.h"

#include "client/items/backpack/packAlert.h"
#include "client/items/rewards/treasureData_rewards.h"

namespace goodInfoWindow {

void showIn(ItemCell& cell, int64_t templateId, int64_t count) {
    const auto* good = packData::getGoodTemple(templateId);
    cell.show({.icon = treasureData::getImg(templateId),
               .border = good ? good->border : 0,
               .count = count,
               .showsOne = true});
    cell.setTapHandler([=, &cell] { showGoodInfoWindow(templateId, count, cell); });
}

void showGoodInfoWindow(int64_t templateId, int64_t count, Node& tapped) {
    if (auto tip = treasureData::getGoodInfo(templateId, count))
        packAlert::showTip(*tip, tapped);
}

} // namespace goodInfoWindow
