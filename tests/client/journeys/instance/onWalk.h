// Tests that go through an instance as a player does, from the city.
#pragma once

#include "base/common/GEnum.h"
#include "client/journeys/instance/InstanceScene.h"
#include "client/journeys/instance/instanceData.h"
#include "support/city.h"

class OnWalk : public InCity {
  protected:
    // He walks to the right, fights whoever stands there, and leaves what a battle ends with.
    void fightAll() {
        player.until(
            [this] {
                const bool fights = engine::runningScene()->tag() == GEnum::EScene::eFight;
                player.tap(fights ? engine::Vec2{500, 500} : engine::Vec2{700, 200});
                player.wait(1);
                return instanceData::isLastMonster();
            },
            600);
    }
};
