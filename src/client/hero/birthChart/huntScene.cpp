#include "client/hero/birthChart/huntScene.h"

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
    table->setScale(FS());
    created->put(table, {winSize.width / 2, winSize.height / 2});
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
