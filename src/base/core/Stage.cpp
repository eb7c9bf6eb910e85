#include "base/core/Stage.h"

#include <array>

namespace Stage {

namespace {

enum { COMMON, WINDOW, EFFECT, TIP, LAYERS };
std::array<Weak<Node>, LAYERS> layers;
int counter = 131071; // above every z that screens use, and higher with each scene
int64_t openWindows = 0;

} // namespace

void registerScene(engine::Scene& scene) {
    for (int i = 0; i < LAYERS; ++i) {
        auto layer = engine::Layer::create();
        counter += i + 1;
        scene.addChild(layer, counter);
        layers[static_cast<size_t>(i)] = layer.get();
    }
}

void unRegisterScene() {
    clearAllLayer();
    for (auto& layer : layers)
        if (layer)
            layer->removeFromParent();
}

void clearAllLayer() {
    for (int i = WINDOW; i < LAYERS; ++i)
        if (Node* layer = layers[static_cast<size_t>(i)].get())
            layer->removeAllChildren();
}

Node* commonLayer() { return layers[COMMON].get(); }
Node* windowLayer() { return layers[WINDOW].get(); }
Node* effectLayer() { return layers[EFFECT].get(); }
Node* tipLayer() { return layers[TIP].get(); }

void windowAdd() { ++openWindows; }
void windowRemoved() { --openWindows; }
int64_t popUpWindowCount() { return openWindows; }

} // namespace Stage
