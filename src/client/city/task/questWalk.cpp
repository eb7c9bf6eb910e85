#include "client/city/task/questWalk.h"

#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/staticData/commonData.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/mapworld/MapWorldWindow.h"
#include "client/journeys/instance/instanceData.h"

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
    instanceData::setFindInstanceID(instanceId);
    if (city == playerInfo::getSceneID()) {
        MainScene::FindTarger(GEnum::NPCPortalID);
        return;
    }
    MapWorldWindow::pushScene();
    MapWorldWindow::goCity(city);
    MainScene::FindTargerByID(GEnum::NPCPortalID);
}
