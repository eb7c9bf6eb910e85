#include "client/worldFindDragon/wFindDragonScene.h"

#include "base/unbuilt.h"

namespace wFindDragonScene {

void pushScene() { unbuilt("wFindDragonScene.pushScene"); }

const std::array<Reward, 7>& getArr() {
    static constexpr std::array<Reward, 7> rewards{
        {{200, 0, 0}, {1300, 0, 0}, {5000, 0, 0}, {10000, 3, 30}, {15000, 7, 70}, {50000, 13, 130}, {130000, 19, 190}}};
    return rewards;
}

} // namespace wFindDragonScene
