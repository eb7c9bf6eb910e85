/*
 * Loads pictures from two installed packages, reworks them and writes them out. SDL is used only
 * at the two ends, in load and save; between them a picture is a plain array of 32-bit pixels with
 * alpha in the top byte, then red, green and blue. The steps that rework a picture leave their
 * input alone and return a new one, so they can be chained in any order that suits, and nothing is
 * kept between calls.
 */
#include "pixels.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <mutex>
#include <sstream>
#include <stdexcept>

namespace art {

namespace fs = std::filesystem;

namespace {

const fs::path images = "/usr/share/games/wesnoth/1.16/data/core/images";
const fs::path secondPackage = "/usr/share/games/flare";

int red(uint32_t p) { return p >> 16 & 255; }
int green(uint32_t p) { return p >> 8 & 255; }
int blue(uint32_t p) { return p & 255; }

// The ramp runs from black over the colour, which stands for the middle light, to white.
uint32_t onRamp(uint32_t p, uint32_t colour, float middle) {
    // With a middle of 70 and a target of 200, a light of 35 gives 100, 70 gives 200 and 255 gives
    // 255. The alpha of the pixel is kept.
    float light = (red(p) + green(p) + blue(p)) / 3.f;
    auto shade = [&](int target) {
        float value =
            light <= middle ? target * light / middle : target + (255 - target) * (light - middle) / (255 - middle);
        return uint32_t(std::clamp(value, 0.f, 255.f));
    };
    return (p & 0xff000000u) | shade(red(colour)) << 16 | shade(green(colour)) << 8 | shade(blue(colour));
}

// The surface borrows the pixels and doesn't own them, so the picture must outlive it, and freeing
// the surface leaves them in place.
SDL_Surface* surfaceOf(const Pixels& picture) {
    return SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint32_t*>(picture.argb.data()), picture.width, picture.height,
                                              32, picture.width * 4, SDL_PIXELFORMAT_ARGB8888);
}

} // namespace

bool fits(std::string_view pattern, std::string_view name) {
    // What stands before the star must match; the rest of the pattern is then tried at each later
    // position, the end included, so "a*" covers "a" too. Further stars are handled by the
    // recursion.
    size_t star = pattern.find('*');
    if (star == pattern.npos)
        return pattern == name;
    if (name.substr(0, star) != pattern.substr(0, star) || name.size() < star)
        return false;
    for (size_t i = star; i <= name.size(); ++i)
        if (fits(pattern.substr(star + 1), name.substr(i)))
            return true;
    return false;
}

bool packagesInstalled() {
    return fs::exists(images / "icons") && fs::exists(secondPackage / "mods/fantasycore/music");
}

Pixels load(const std::string& name) {
    SDL_Surface* file = IMG_Load(((name.starts_with("mods/") ? secondPackage : images) / name).c_str());
    if (!file)
        throw std::runtime_error("the art packages have no picture " + name);
    SDL_Surface* surface = SDL_ConvertSurfaceFormat(file, SDL_PIXELFORMAT_ARGB8888, 0);
    SDL_FreeSurface(file);
    Pixels picture{surface->w, surface->h, {}};
    picture.argb.resize(size_t(surface->w) * surface->h);
    // Copied row by row, since the rows of a surface may be padded to more than their width.
    for (int y = 0; y < surface->h; ++y)
        std::copy_n(reinterpret_cast<uint32_t*>(static_cast<char*>(surface->pixels) + y * surface->pitch), surface->w,
                    &picture.at(0, y));
    SDL_FreeSurface(surface);
    return picture;
}

std::vector<std::string> matching(const std::string& patterns) {
    std::vector<std::string> names;
    std::istringstream words(patterns);
    for (std::string pattern; words >> pattern;) {
        // A name without a star is passed on unchecked, so a missing picture shows only when it is
        // loaded.
        if (pattern.find('*') == pattern.npos) {
            names.push_back(pattern);
            continue;
        }
        fs::path folder = fs::path(pattern).parent_path();
        std::vector<std::string> found;
        // Only the last part of a pattern may hold a star, for its folder is opened as it is
        // written. The found names carry that folder again, so they can be given to load.
        for (const auto& entry : fs::directory_iterator(images / folder))
            if (std::string name = (folder / entry.path().filename()).string(); fits(pattern, name))
                found.push_back(name);
        std::sort(found.begin(), found.end(), [](const std::string& a, const std::string& b) {
            return std::pair(a.size(), a) < std::pair(b.size(), b); // 2 before 10
        });
        names.insert(names.end(), found.begin(), found.end());
    }
    return names;
}

Pixels scaledTwice(const Pixels& picture) {
    Pixels out{picture.width * 2, picture.height * 2, {}};
    out.argb.resize(size_t(out.width) * out.height);
    auto at = [&](int x, int y) {
        return picture.at(std::clamp(x, 0, picture.width - 1), std::clamp(y, 0, picture.height - 1));
    };
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) {
            uint32_t here = at(x, y), up = at(x, y - 1), left = at(x - 1, y), right = at(x + 1, y), down = at(x, y + 1);
            // Each pixel becomes four. A quarter takes the colour of its two neighbours where
            // these agree and the pixel lies on a corner, which smooths slanted edges without
            // mixing new colours. On a flat area or a straight line all four stay the same.
            bool corner = up != down && left != right;
            out.at(2 * x, 2 * y) = corner && left == up ? left : here;
            out.at(2 * x + 1, 2 * y) = corner && up == right ? right : here;
            out.at(2 * x, 2 * y + 1) = corner && left == down ? left : here;
            out.at(2 * x + 1, 2 * y + 1) = corner && down == right ? right : here;
        }
    return out;
}

Pixels inTeamColour(const Pixels& picture, uint32_t rgb) {
    Pixels out = picture;
    for (uint32_t& p : out.argb) {
        int r = red(p), g = green(p), b = blue(p);
        // Picks pinks and magentas by their proportions: blue between half and nine tenths of red,
        // and green clearly lowest. A pixel of 244, 0, 154 passes and has just the middle light,
        // so it turns into about the team's colour itself; lighter and darker ones keep their
        // shading.
        if (r > g + 24 && b > g + 12 && b * 10 > r * 5 && b * 10 < r * 9 && (r - g) > (r - b) * 1.3)
            p = onRamp(p, rgb, (244 + 0 + 154) / 3.f);
    }
    return out;
}

Pixels withRedAs(const Pixels& picture, uint32_t rgb) {
    constexpr float middle = 70; // how light the painted scales are
    Pixels out = picture;
    for (uint32_t& p : out.argb)
        if (int r = red(p), g = green(p), b = blue(p); r > g && r > b && (r - g) * 100 > r * 38)
            p = onRamp(p, rgb, middle);
    return out;
}

Pixels withoutBlackGround(const Pixels& picture) {
    // Only the black that hangs together with the rim is ground; black inside the thing stays.
    constexpr int dark = 46;
    Pixels out = picture;
    auto light = [](uint32_t p) { return std::max({red(p), green(p), blue(p)}); };
    std::vector<char> ground(out.argb.size());
    std::vector<int> open;
    // Marks a pixel before it is put on the stack, so none enters twice and the search ends.
    // Places outside the picture are ignored, which lets the callers ask for neighbours without
    // checking.
    auto reach = [&](int x, int y) {
        if (x < 0 || y < 0 || x >= out.width || y >= out.height)
            return;
        int i = y * out.width + x;
        if (!ground[i] && light(out.argb[i]) < dark) {
            ground[i] = 1;
            open.push_back(i);
        }
    };
    for (int x = 0; x < out.width; ++x)
        reach(x, 0), reach(x, out.height - 1);
    for (int y = 0; y < out.height; ++y)
        reach(0, y), reach(out.width - 1, y);
    while (!open.empty()) {
        int i = open.back(), x = i % out.width, y = i / out.width;
        open.pop_back();
        reach(x - 1, y), reach(x + 1, y), reach(x, y - 1), reach(x, y + 1);
    }
    for (size_t i = 0; i < out.argb.size(); ++i)
        if (ground[i]) {
            uint32_t p = out.argb[i];
            int l = light(p);
            // A glow that fades into the black fades into nothing, in its own colour.
            uint32_t alpha = std::clamp((l - 8) * 255 / dark, 0, 255);
            // Raises the brightest channel to 46 and the others in proportion, while alpha takes
            // over the darkness. A pixel of 23, 10, 0 becomes 46, 20, 0 with an alpha of 83. The
            // test for 0 avoids a division by it.
            auto full = [&](int c) { return uint32_t(l ? std::min(255, c * dark / l) : 0); };
            out.argb[i] = alpha << 24 | full(red(p)) << 16 | full(green(p)) << 8 | full(blue(p));
        }
    return out;
}

Pixels withSoftEdges(const Pixels& picture) {
    const int w = picture.width, h = picture.height;
    int painted = 0; // of the rim
    for (int x = 0; x < w; ++x)
        painted += (picture.at(x, 0) >> 31) + (picture.at(x, h - 1) >> 31);
    for (int y = 0; y < h; ++y)
        painted += (picture.at(0, y) >> 31) + (picture.at(w - 1, y) >> 31);
    // The rim has about twice w + h pixels, counted where alpha is 128 or more, so this means that
    // more than half of it is painted.
    const bool isFull = painted > w + h; // a square of light becomes a round one
    const double fade = std::max(w, h) / 9.;
    Pixels out = picture;
    for (int y = 0; y < h; ++y)
        for (int x = 0; x < w; ++x) {
            // The distance in pixels to the border: for a full picture that of the ellipse that
            // fits into it, otherwise the nearest side. In a full picture 90 by 90 the fade is 10
            // wide, so a pixel 9 inside the circle keeps nine tenths of its alpha, and the
            // corners, where the distance is negative, vanish.
            const double way = isFull ? (1 - std::hypot(2. * x / w - 1, 2. * y / h - 1)) * std::min(w, h) / 2
                                      : std::min({x, y, w - 1 - x, h - 1 - y});
            uint32_t& p = out.at(x, y);
            p = uint32_t((p >> 24) * std::clamp(way / fade, 0., 1.)) << 24 | (p & 0xffffff);
        }
    return out;
}

Pixels trimmed(const Pixels& picture, int threshold) {
    int left = picture.width, top = picture.height, right = 0, bottom = 0;
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            if (int(picture.at(x, y) >> 24) > threshold) {
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
    // Right and bottom are one past the last pixel found. If none is above the threshold, right is
    // still 0 and the picture comes back whole, not empty.
    return right > left ? cut(picture, left, top, right - left, bottom - top) : picture;
}

Pixels cut(const Pixels& picture, int x, int y, int w, int h) {
    Pixels out{w, h, std::vector<uint32_t>(size_t(w) * h)};
    // The box may reach past the picture; what lies outside stays transparent. With x = -3 the
    // first three columns are left empty and the picture begins in the fourth.
    for (int j = std::max(0, -y); j < h && y + j < picture.height; ++j)
        for (int i = std::max(0, -x); i < w && x + i < picture.width; ++i)
            out.at(i, j) = picture.at(x + i, y + j);
    return out;
}

Pixels inBlack(int width, int height) {
    return {width, height, std::vector<uint32_t>(size_t(width) * height, 0xff000000u)};
}

void save(const Pixels& picture, const std::string& file) {
    SDL_Surface* surface = surfaceOf(picture);
    // Any ending but .jpg is written as PNG. JPEG has no alpha, so transparency is lost there.
    int failed = file.ends_with(".jpg") ? IMG_SaveJPG(surface, file.c_str(), 90) : IMG_SavePNG(surface, file.c_str());
    SDL_FreeSurface(surface);
    if (failed)
        throw std::runtime_error("can't write " + file);
}

} // namespace art
