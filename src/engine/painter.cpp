#include "engine/painter.h"

#include "engine/app.h"
#include "engine/texturePlace.h"
#include "engine/window.h"

#include <SDL.h>
#include <cmath>
#include <numbers>
#include <vector>

namespace engine {

// Everything here counts from the upper left corner of the target, as SDL does.
namespace {

struct Clip {
    float left = 0, top = 0, right = 0, bottom = 0;
    int id = 0; // 0: the whole target
};

struct Target {
    Ref<Texture> texture; // none: the screen
    float height = 0;
    Clip clip;
    std::vector<Clip> outerClips;
    int lastClip = 0;
};
Target target;
Target screen; // set aside while a texture is drawn into

// The quads that wait to be drawn in one go share these.
struct State {
    SDL_Texture* page = nullptr;
    SDL_BlendMode blend = SDL_BLENDMODE_BLEND;
    int clip = 0;
    friend bool operator==(const State&, const State&) = default;
};
State collected;

constexpr size_t MOST_QUADS = 16384;
std::vector<SDL_Vertex> corners;
std::vector<int> order;
size_t quads = 0;

SDL_BlendMode blend = SDL_BLENDMODE_BLEND;
bool software = false;
bool frameIsSeen = true;
bool isWanted() { return frameIsSeen || target.texture; }

void aimAt(const Ref<Texture>& texture, Size size) {
    if (corners.empty()) {
        corners.resize(MOST_QUADS * 4);
        for (int first = 0; order.size() < MOST_QUADS * 6; first += 4)
            order.insert(order.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
    }
    software = drawsInSoftware();
    target.texture = texture;
    target.height = size.height;
    target.clip = {0, 0, size.width, size.height, 0};
    target.outerClips.clear();
    target.lastClip = 0;
    collected = {};
    SDL_RenderSetClipRect(renderer(), nullptr);
}

void flush() {
    const int waiting = static_cast<int>(std::exchange(quads, 0));
    if (waiting == 0 || !isWanted())
        return;
    if (collected.page)
        SDL_SetTextureBlendMode(collected.page, collected.blend);
    SDL_SetRenderDrawBlendMode(renderer(), collected.blend);
    SDL_RenderGeometry(renderer(), collected.page, corners.data(), waiting * 4, order.data(), waiting * 6);
}

[[gnu::noinline]] void change(const State& next) { // seldom: inline it would slow down every quad
    flush();
    if (next.clip != collected.clip) {
        const Clip& clip = target.clip;
        const SDL_Rect box{static_cast<int>(clip.left), static_cast<int>(clip.top),
                           static_cast<int>(clip.right - clip.left), static_cast<int>(clip.bottom - clip.top)};
        SDL_RenderSetClipRect(renderer(), next.clip == 0 ? nullptr : &box);
    }
    collected = next;
}

// Room for the four corners of one more quad, clockwise from the upper left.
inline SDL_Vertex* addQuad(SDL_Texture* page) {
    const State next{page, blend, target.clip.id};
    if (next != collected || quads == MOST_QUADS) [[unlikely]]
        change(next);
    return &corners[4 * quads++];
}

SDL_FPoint toTarget(Vec2 point, const Transform& toScreen) {
    const Vec2 p = toScreen.apply(point);
    return {p.x, target.height - p.y};
}

// The sides of a box on a page, in its texture coordinates.
struct Span {
    float left, top, right, bottom;
};

// Rounds: so large a number has no room for fractions. A little more than half keeps sizes as they are.
inline float wholePixel(float place) {
    constexpr float LARGE = 3 << 22;
    return place + 1.0F / 64 + LARGE - LARGE;
}

inline void drawBox(SDL_Texture* page, Span part, const Rect& box, const Transform& toScreen, Color4 color) {
    const SDL_Color tint{color.r, color.g, color.b, color.a};
    if (toScreen.b != 0 || toScreen.c != 0) {
        SDL_Vertex* corner = addQuad(page);
        corner[0] = {toTarget({box.x, box.y + box.height}, toScreen), tint, {part.left, part.top}};
        corner[1] = {toTarget({box.x + box.width, box.y + box.height}, toScreen), tint, {part.right, part.top}};
        corner[2] = {toTarget({box.x + box.width, box.y}, toScreen), tint, {part.right, part.bottom}};
        corner[3] = {toTarget({box.x, box.y}, toScreen), tint, {part.left, part.bottom}};
        return;
    }
    float left = toScreen.a * box.x + toScreen.tx, right = left + toScreen.a * box.width;
    float bottom = target.height - toScreen.d * box.y - toScreen.ty, top = bottom - toScreen.d * box.height;
    if (left > right) {
        std::swap(left, right);
        std::swap(part.left, part.right);
    }
    if (top > bottom) {
        std::swap(top, bottom);
        std::swap(part.top, part.bottom);
    }
    const Clip& clip = target.clip;
    if (right <= clip.left || left >= clip.right || bottom <= clip.top || top >= clip.bottom)
        return;
    if (software) { // it cuts places and sizes down, each by itself, and would leave gaps
        left = wholePixel(left);
        right = wholePixel(right);
        top = wholePixel(top);
        bottom = wholePixel(bottom);
    }
    SDL_Vertex* corner = addQuad(page);
    corner[0] = {{left, top}, tint, {part.left, part.top}};
    corner[1] = {{right, top}, tint, {part.right, part.top}};
    corner[2] = {{right, bottom}, tint, {part.right, part.bottom}};
    corner[3] = {{left, bottom}, tint, {part.left, part.bottom}};
}

// In software a turned picture is faster and smoother as a copy than as triangles. False for one that is slanted, too.
bool copyTurned(const Frame& frame, const Rect& box, const Transform& toScreen, Color4 color, Flip flip) {
    const Vec2 across{toScreen.a, toScreen.b}, up{toScreen.c, toScreen.d};
    const float scaleX = std::hypot(across.x, across.y), scaleY = std::hypot(up.x, up.y);
    if (std::abs(across.x * up.x + across.y * up.y) > 0.001F * scaleX * scaleY)
        return false;
    const Texture::Place& place = frame.texture->place();
    change({place.page, blend, target.clip.id});
    if (!isWanted())
        return true;
    SDL_SetTextureBlendMode(place.page, blend);
    SDL_SetTextureColorMod(place.page, color.r, color.g, color.b);
    SDL_SetTextureAlphaMod(place.page, color.a);
    const SDL_Rect part{static_cast<int>(place.x + frame.part.x), static_cast<int>(place.y + frame.part.y),
                        static_cast<int>(frame.part.width), static_cast<int>(frame.part.height)};
    const SDL_FPoint centre = toTarget({box.x + box.width / 2, box.y + box.height / 2}, toScreen);
    const float width = scaleX * box.width, height = scaleY * box.height;
    const SDL_FRect onTarget{centre.x - width / 2, centre.y - height / 2, width, height};
    const double degrees = std::atan2(-across.y, across.x) * 180 / std::numbers::pi;
    const bool mirrored = across.x * up.y < across.y * up.x;
    const int flips = (flip.x ? SDL_FLIP_HORIZONTAL : 0) | (flip.y != mirrored ? SDL_FLIP_VERTICAL : 0);
    SDL_RenderCopyExF(renderer(), place.page, &part, &onTarget, degrees, nullptr, static_cast<SDL_RendererFlip>(flips));
    SDL_SetTextureColorMod(place.page, 255, 255, 255);
    SDL_SetTextureAlphaMod(place.page, 255);
    return true;
}

} // namespace

void Painter::picture(const Frame& frame, const Rect& box, const Transform& toScreen, Color4 color, Flip flip) {
    if (!frame || color.a == 0)
        return;
    if (software && (toScreen.b != 0 || toScreen.c != 0) && copyTurned(frame, box, toScreen, color, flip))
        return;
    const Texture::Place& place = frame.texture->place();
    const float left = place.x + frame.part.x, top = place.y + frame.part.y;
    Span part{left * place.unitX, top * place.unitY, std::min(1.0F, (left + frame.part.width) * place.unitX),
              std::min(1.0F, (top + frame.part.height) * place.unitY)};
    if (flip.x)
        std::swap(part.left, part.right);
    if (flip.y)
        std::swap(part.top, part.bottom);
    drawBox(place.page, part, box, toScreen, color);
}

void Painter::triangle(const Frame& frame, const Vec2 (&points)[3], const Vec2 (&texturePoints)[3],
                       const Transform& toScreen, Color4 color) {
    const Texture::Place& place = frame.texture->place();
    SDL_Vertex* corner = addQuad(place.page);
    for (int i = 0; i < 3; ++i)
        corner[i] = {toTarget(points[i], toScreen),
                     {color.r, color.g, color.b, color.a},
                     {(place.x + texturePoints[i].x) * place.unitX, (place.y + texturePoints[i].y) * place.unitY}};
    corner[3] = corner[2];
}

// Plain colours go with the pictures around them, by the white spot on their page. Software fills faster without.
static SDL_Texture* pageForColors() { return !software && atlas::isShared(collected.page) ? collected.page : nullptr; }

void Painter::fill(const Rect& box, const Transform& toScreen, Color4 color) {
    if (color.a > 0)
        drawBox(pageForColors(), {atlas::WHITE, atlas::WHITE, atlas::WHITE, atlas::WHITE}, box, toScreen, color);
}

void Painter::triangle(const Vec2 (&points)[3], const Transform& toScreen, Color4 color) {
    SDL_Vertex* corner = addQuad(pageForColors());
    for (int i = 0; i < 3; ++i)
        corner[i] = {toTarget(points[i], toScreen), {color.r, color.g, color.b, color.a}, {atlas::WHITE, atlas::WHITE}};
    corner[3] = corner[2];
}

void Painter::setBlend(Blend wanted) { blend = wanted == Blend::Additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND; }

void Painter::pushClip(const Rect& onScreen) {
    const Clip& outer = target.clip;
    Clip clip;
    clip.left = std::max(outer.left, std::round(onScreen.x));
    clip.right = std::max(clip.left, std::min(outer.right, std::round(onScreen.x + onScreen.width)));
    clip.top = std::max(outer.top, std::round(target.height - onScreen.y - onScreen.height));
    clip.bottom = std::max(clip.top, std::min(outer.bottom, std::round(target.height - onScreen.y)));
    clip.id = ++target.lastClip;
    target.outerClips.push_back(outer);
    target.clip = clip;
}

void Painter::popClip() {
    target.clip = target.outerClips.back();
    target.outerClips.pop_back();
}

bool Painter::clipsAway(const Rect& onScreen) const {
    const Clip& clip = target.clip;
    return onScreen.x >= clip.right || onScreen.x + onScreen.width <= clip.left ||
           target.height - onScreen.y <= clip.top || target.height - onScreen.y - onScreen.height >= clip.bottom;
}

void Painter::beginTexture(const Ref<Texture>& texture, std::optional<Color4> background) {
    flush();
    screen = std::exchange(target, {});
    texture->place().openCanvas(*texture, background);
    aimAt(texture, texture->size());
}

void Painter::endTexture() {
    flush();
    target.texture->place().closeCanvas(*target.texture);
    const Target former = std::exchange(screen, {});
    aimAt(nullptr, screenSize());
    target = former;
}

void Painter::beginFrame(bool isSeen) {
    quads = 0;
    frameIsSeen = isSeen;
    aimAt(nullptr, screenSize());
    SDL_SetRenderDrawColor(renderer(), 0, 0, 0, 255);
    SDL_RenderClear(renderer());
}

void Painter::endFrame() {
    flush();
    SDL_RenderFlush(renderer());
}

Painter& painter() {
    static Painter one;
    return one;
}

} // namespace engine
