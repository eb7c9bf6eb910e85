#include "client/hero/birthChart/huntScene.h"

#include "base/kit/fillScreen.h"
#include "client/hero/birthChart/HuntWindow.h"
#include "client/hero/birthChart/horoscopeGuide.h"

namespace huntScene {

namespace {
Weak<engine::Scene> scene;
Weak<HuntWindow> window;
} // namespace

void pushScene() {
    if (isOpen())
        return;
    horoscopeGuide::begin();
    auto created = engine::Scene::create();
    auto table = engine::Sprite::create(DEFAULT_WINDOW_BACKGROUND);
    fillScreen(*table);
    created->addChild(table);
    auto shown = engine::make<HuntWindow>();
    created->addChild(shown);
    scene = created;
    window = shown;
    engine::pushScene(created);
}

void popScene() {
    if (isOpen() && engine::runningScene() == scene.get())
        engine::popScene();
}

bool isOpen() { return scene != nullptr; }

void newhandReturn() {
    if (window && horoscopeGuide::pass(8, 9))
        horoscopeGuide::pointAt(window->backButton());
}

} // namespace huntScene
