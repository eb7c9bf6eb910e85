#include "client/city/navigation/menuItemCallback.h"

#include "base/common/functionIds.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/navigation/MenuReceiveRewards.h"
#include "client/city/navigation/menuEntries.h"
#include "client/city/task/taskAutomaticLayer.h"

namespace {

void open(const MenuEntry& entry) {
    if (entry.more.calm && entry.more.flashes()) {
        entry.more.calm();
        MenuBottom::removeBlinkEffectFromMenuItem(entry.id);
    }
    entry.open();
}

// The list of waiting awards hangs under its entry; any other one closes it.
void toggleAwards(int64_t id) {
    if (id == GEnum::EFunctionId::ReceiveReward && !MenuReceiveRewards::getAwardLayer())
        MenuReceiveRewards::createTopTwoMenu();
    else
        MenuReceiveRewards::removeAwardLayer();
}

} // namespace

void menuItemCallback(int64_t id) {
    taskAutomaticLayer::followClearup();
    MenuBottom::dropGuideArrow(id);
    ScenePlayerManager::stopMoving();
    MenuBottom::hideBarOf(id);
    if (id == FOLD_ENTRY_ID)
        MenuBottom::hideTopMenu();
    else if (const MenuEntry* entry = menuEntry(id))
        open(*entry);
    toggleAwards(id);
}
