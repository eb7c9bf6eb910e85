#include "engine/painter.h"

#include "engine/app.h"
#include "engine/log.h"
#include "engine/texturePlace.h"
#include "engine/window.h"

#include <SDL.h>
#include <cmath>
#include <vector>

namespace engine {

namespace {
std::vector<Rect> clips;
SDL_BlendMode blendMode = SDL_BLENDMODE_BLEND;
float targetHeight = 0;

void triangles(SDL_Texture* texture, const SDL_Vertex* vertices, int count, const int* order, int orders) {
    if (texture)
        SDL_SetTextureBlendMode(texture, blendMode);
    SDL_SetRenderDrawBlendMode(renderer(), blendMode);
    SDL_RenderGeometry(renderer(), texture, vertices, count, order, orders);
}

SDL_Vertex vertex(Vec2 point, const Transform& toScreen, Color4 color, float u = 0, float v = 0) {
    Vec2 p = toScreen.apply(point);
    return {{p.x, targetHeight - p.y}, {color.r, color.g, color.b, color.a}, {u, v}};
}

void applyClip() {
    if (clips.empty()) {
        SDL_RenderSetClipRect(renderer(), nullptr);
        return;
    }
    const Rect& c = clips.back();
    SDL_Rect box{static_cast<int>(std::lround(c.x)), static_cast<int>(std::lround(targetHeight - c.y - c.height)),
                 static_cast<int>(std::lround(c.width)), static_cast<int>(std::lround(c.height))};
    SDL_RenderSetClipRect(renderer(), &box);
}
} // namespace

void Painter::picture(const Frame& frame, const Rect& box, const Transform& toScreen, Color4 color, Flip flip) {
    if (!frame || color.a == 0)
        return;
    float w = frame.texture->width(), h = frame.texture->height();
    float u0 = frame.part.x / w, u1 = (frame.part.x + frame.part.width) / w;
    float v0 = frame.part.y / h, v1 = (frame.part.y + frame.part.height) / h;
    if (flip.x)
        std::swap(u0, u1);
    if (flip.y)
        std::swap(v0, v1);
    SDL_Vertex corners[4] = {vertex({box.x, box.y + box.height}, toScreen, color, u0, v0),
                             vertex({box.x + box.width, box.y + box.height}, toScreen, color, u1, v0),
                             vertex({box.x + box.width, box.y}, toScreen, color, u1, v1),
                             vertex({box.x, box.y}, toScreen, color, u0, v1)};
    static const int order[] = {0, 1, 2, 0, 2, 3};
    triangles(frame.texture->place().texture, corners, 4, order, 6);
}

void Painter::fill(const Rect& box, const Transform& toScreen, Color4 color) {
    SDL_Vertex corners[4] = {vertex({box.x, box.y + box.height}, toScreen, color),
                             vertex({box.x + box.width, box.y + box.height}, toScreen, color),
                             vertex({box.x + box.width, box.y}, toScreen, color),
                             vertex({box.x, box.y}, toScreen, color)};
    static const int order[] = {0, 1, 2, 0, 2, 3};
    triangles(nullptr, corners, 4, order, 6);
}

void Painter::triangle(const Vec2 (&points)[3], const Transform& toScreen, Color4 color) {
    SDL_Vertex corners[3];
    for (int i = 0; i < 3; ++i)
        corners[i] = vertex(points[i], toScreen, color);
    triangles(nullptr, corners, 3, nullptr, 0);
}

void Painter::triangle(const Frame& frame, const Vec2 (&points)[3], const Vec2 (&texturePoints)[3],
                       const Transform& toScreen, Color4 color) {
    SDL_Vertex corners[3];
    for (int i = 0; i < 3; ++i)
        corners[i] = vertex(points[i], toScreen, color, texturePoints[i].x / frame.texture->width(),
                            texturePoints[i].y / frame.texture->height());
    triangles(frame.texture->place().texture, corners, 3, nullptr, 0);
}

void Painter::setBlend(Blend blend) {
    blendMode = blend == Blend::Additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND;
}

void Painter::pushClip(const Rect& onScreen) {
    clips.push_back(clips.empty() ? onScreen : clips.back().cutTo(onScreen));
    applyClip();
}

void Painter::popClip() {
    clips.pop_back();
    applyClip();
}

bool Painter::clipsAway(const Rect& onScreen) const {
    Rect shown = (clips.empty() ? Rect{0, 0, screenSize().width, screenSize().height} : clips.back()).cutTo(onScreen);
    return shown.width <= 0 || shown.height <= 0;
}

void Painter::beginTexture(const Ref<Texture>& target, std::optional<Color4> background) {
    SDL_SetRenderTarget(renderer(), target->place().texture);
    targetHeight = target->height();
    if (!background)
        return;
    SDL_SetRenderDrawColor(renderer(), background->r, background->g, background->b, background->a);
    SDL_RenderClear(renderer());
}

void Painter::endTexture() {
    SDL_SetRenderTarget(renderer(), nullptr);
    targetHeight = screenSize().height;
}

void Painter::beginFrame() {
    targetHeight = screenSize().height;
    SDL_SetRenderDrawColor(renderer(), 0, 0, 0, 255);
    SDL_RenderClear(renderer());
}

void Painter::endFrame() {
    SDL_RenderFlush(renderer());
}

Painter& painter() {
    static Painter one;
    return one;
}

} // namespace engine
