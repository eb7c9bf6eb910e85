/*
 * Leads the player to the portal of an instance, directly within the present city or by way of the
 * world map.
 */
#include "client/task/questWalk.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/staticData/commonData.h"
#include "client/instance/instanceData.h"
#include "client/mainui/MainScene.h"
#include "client/mapworld/MapWorldWindow.h"

// Shows the message itself when the city has no map record, so a caller only has to stop.
bool isCityOpen(int64_t cityId) {
    if (commonData::getMapInfo(cityId))
        return true;
    showMessage(text("TaskInfo_CityUnOpen"));
    return false;
}

void walkToInstance(int64_t instanceId) {
    int64_t city = instanceData::getCityByInstance(instanceId);
    if (!isCityOpen(city))
        return;
    // Set only after the check, so a city that is not open leaves the remembered instance as it
    // was.
    instanceData::setFindInstanceID(instanceId);
    if (city == playerInfo::getSceneID()) {
        MainScene::FindTarger(GEnum::NPCPortalID);
        return;
    }
    MapWorldWindow::pushScene();
    MapWorldWindow::goCity(city);
    MainScene::FindTargerByID(GEnum::NPCPortalID);
}
