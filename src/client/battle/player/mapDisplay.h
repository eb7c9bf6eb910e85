// What lies over each scene with a map: the player's head, the menu, and the chat. It opens the bag, the recharge and
// the chat, so the city makes it, and tells here how. The instances, the boss's map and the guild hall ask for it.
#pragma once

#include "engine/scene.h"

namespace mapDisplay {

using engine::Node;
using engine::Vec2;

struct Shown { // for who hides it during a story
    Node* head = nullptr;
    Node* menu = nullptr;
    Node* chatButton = nullptr;
};
Shown addTo(engine::Scene& scene);
void showChat(bool visible); // the strip with the newest lines, and its button

void fold(); // the menu, also at each touch of the map

// Back to the city. After a tap on a button in the upper right corner, a second one is not for the city's tracker
// there.
enum class LeftBy { Walking, Button };
void goHome(LeftBy how);

// --- The city's part
struct Makers {
    Shown (*addTo)(engine::Scene&);
    void (*showChat)(bool);
    void (*fold)();
    void (*goHome)(LeftBy);
};
struct MadeBy {
    explicit MadeBy(const Makers& city);
};

} // namespace mapDisplay
