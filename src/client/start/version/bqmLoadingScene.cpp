/*
 * Builds a splash of one or two pictures, chosen by parts of VerConfig::Platform_Name, and then
 * replaces it with the loading scene. The pictures are all added at the start, and a later one
 * waits hidden.
 */
#include "client/start/version/bqmLoadingScene.h"

#include "base/common/VerConfig.h"
#include "base/lib/Common.h"
#include "client/start/version/LoadingScreen.h"

namespace bqmLoadingScene {

namespace {

void show(Node& scene, const std::string& image, double after) {
    auto picture = engine::Sprite::create(image);
    // Only the height sets the scale, so the width follows from the picture's own shape.
    picture->setScale(winSize.height / DEFAULT_Map_H);
    picture->setPosition(winSize.width / 2, winSize.height / 2);
    picture->setVisible(after == 0);
    picture->runAction(act::sequence(act::delay(after), act::show()));
    scene.addChild(picture);
}

} // namespace

Ref<engine::Scene> createScene() {
    auto isEdition = [](const char* part) { return VerConfig::Platform_Name.find(part) != std::string::npos; };
    bool hasTwo = isEdition("bqmgw");
    auto scene = engine::Scene::create();
    // The first match wins; a "bqmgw" edition without the other two parts starts with bqmpz.png.
    show(*scene,
         isEdition("bqmwm")    ? "ui/loading/bqmwm.png"
         : isEdition("bqmhva") ? "ui/loading/bqmhva.png"
                               : "ui/loading/bqmpz.png",
         0);
    if (hasTwo)
        show(*scene, "ui/loading/gwenti.png", 1);
    // With two pictures the second appears after 1 second and the scene ends after 2.
    scene->delay(hasTwo ? 2 : 1, [] { engine::replaceScene(LoadingScreen::createScene()); });
    return scene;
}

} // namespace bqmLoadingScene
