/*
 * Shows one full-screen logo, then hands over to the loading scene, and passes two calls to a
 * single Java class. Both calls do nothing unless isAndroid() holds.
 */
#include "client/start/version/advertisementScene.h"

#include "base/common/GlobalConfig.h"
#include "client/start/version/LoadingScreen.h"
#include "client/start/version/backdrop.h"
#include "native/phone.h"

namespace advertisementScene {

namespace {
constexpr const char* GAME_ACTION = "com/kestrune/Morvessa2/jentel/GameAction";
}

Ref<engine::Scene> createScene() {
    auto scene = engine::Scene::create();
    scene->addChild(backdrop("ui/loading/logoimg.png"));
    // A delay of 0 leaves the switch to the scene's own timer, so createScene can return this
    // scene before it is replaced.
    scene->delay(0, [] { engine::replaceScene(LoadingScreen::createScene()); });
    return scene;
}

void recordValidUserInterface() {
    if (isAndroid())
        native::phone::callAndroid(GAME_ACTION, "validatedUser", {"1"}, "(Ljava/lang/String;)V");
}

void showJTBuoy() {
    // Both values travel as strings, so the signature needs two String parameters.
    if (isAndroid())
        native::phone::callAndroid(GAME_ACTION, "setJentelIcoLayout", {FormatValue(winSize.height / 2).text(), "10"},
                                   "(Ljava/lang/String;Ljava/lang/String;)V");
}

} // namespace advertisementScene
