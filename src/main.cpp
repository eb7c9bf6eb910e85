#include "engine/app.h"
#include "engine/scene.h"
#include "engine/sprite.h"

int main() {
    engine::openWindow({.title = "client"});
    engine::runScene(engine::Scene::create());
    engine::runLoop();
    engine::closeWindow();
}
