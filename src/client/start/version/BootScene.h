// The first thing on the screen: the channel's splash pictures, a second each, then once for each install the opening
// cut-scene, then the loading scene.
#pragma once

#include <string>
#include <vector>

namespace BootScene {

struct Splash {
    std::string platform; // a part of the platform's name; the first row that fits counts
    std::vector<std::string> images;
};

void create(const std::vector<Splash>& rows);

} // namespace BootScene
