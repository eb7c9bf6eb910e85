#include "base/kit/keepOnScreen.h"

#include "base/lib/Common.h"

void keepOnScreen(Node& node) {
    auto within = [](float from, float length, float room) { return std::max(0.0F, std::min(from, room - length)); };
    Rect box = node.boxOnScreen();
    Vec2 wanted{within(box.x, box.width, winSize.width), within(box.y, box.height, winSize.height)};
    const Node& parent = *node.parent();
    node.setPosition(node.position() + parent.fromScreen(wanted) - parent.fromScreen({box.x, box.y}));
}
