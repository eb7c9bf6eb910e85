// Pictures as plain pixels: reading them from the art package and preparing them to be drawn.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace art {

struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<uint32_t> argb; // not premultiplied, the top row first

    uint32_t& at(int x, int y) { return argb[size_t(y) * width + x]; }
    uint32_t at(int x, int y) const { return argb[size_t(y) * width + x]; }
    explicit operator bool() const { return width > 0; }
};

// A picture of the art package, by its name under the package's "images"; "mods/..." is one of the second package.
Pixels load(const std::string& name);
// The names that fit one or more patterns with "*", separated by blanks.
std::vector<std::string> matching(const std::string& patterns);
bool fits(std::string_view pattern, std::string_view name); // "*" stands for any text
bool packagesInstalled();

Pixels scaledTwice(const Pixels& picture);                     // keeps the edges of pixel art clean
Pixels inTeamColour(const Pixels& picture, uint32_t rgb);      // the art marks what a team colours with magenta
Pixels withRedAs(const Pixels& picture, uint32_t rgb);         // another colour for a red beast, not for its teeth
Pixels withoutBlackGround(const Pixels& picture);              // icons are painted on black
Pixels withSoftEdges(const Pixels& picture);                   // where the picture is cut, the thing fades
Pixels trimmed(const Pixels& picture, int threshold = 24);     // to what is seen
Pixels cut(const Pixels& picture, int x, int y, int w, int h); // outside of the picture is transparent
Pixels inBlack(int width, int height);
void save(const Pixels& picture, const std::string& file); // as its ending says: ".png" or ".jpg"

} // namespace art
