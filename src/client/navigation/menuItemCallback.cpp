#include "client/navigation/menuItemCallback.h"

#include "client/common/GEnum.h"
#include "client/navigation/MenuBottom.h"
#include "client/navigation/MenuReceiveRewards.h"
#include "client/navigation/menuEntries.h"
#include "client/player/ScenePlayerManager.h"
#include "client/task/taskAutomaticLayer.h"

void menuItemCallback(int64_t id) {
    taskAutomaticLayer::followClearup();
    MenuBottom::dropGuideArrow(id);
    ScenePlayerManager::stopMoving();
    const MenuEntry* entry = menuEntry(id);
    if (entry && entry->group != MenuEntry::Top)
        MenuBottom::hideBar();

    bool awardsWereOpen = MenuReceiveRewards::getAwardLayer() != nullptr;
    MenuReceiveRewards::removeAwardLayer();
    if (id == GEnum::EFunctionId::ReceiveReward && !awardsWereOpen)
        MenuReceiveRewards::createTopTwoMenu();
    if (id == FOLD_ENTRY_ID)
        MenuBottom::hideTopMenu();
    if (!entry)
        return;
    if (entry->calm && entry->flashes && entry->flashes()) {
        entry->calm();
        MenuBottom::removeBlinkEffectFromMenuItem(id);
    }
    entry->open();
}
