#include "base/UiFrame/LSystem.h"

void DelayExec(std::function<void()> fn, double seconds, Node* node) {
    if (!node)
        node = engine::runningScene();
    if (node)
        node->delay(seconds, std::move(fn));
}

void ScaleNode(Node& node) { node.setScale(winSize.height / DEFAULT_Map_H); }
