// The bare drawing of a frame: what the client has handed to the renderer in it, handed over again and nothing else.
// For the one source file of a bench.
#pragma once

#include "engine/app.h"
#include "engine/window.h"

#include <SDL.h>
#include <dlfcn.h>
#include <vector>

namespace bench {

struct Drawn {
    SDL_Texture* texture;
    SDL_BlendMode blend;
    SDL_Rect clip;
    std::vector<SDL_Vertex> corners;
    std::vector<int> order;
};
inline std::vector<Drawn> frame;
inline bool recording = false;

using DrawQuads = decltype(&SDL_RenderGeometry);
inline DrawQuads drawQuads() {
    static const auto real = reinterpret_cast<DrawQuads>(dlsym(RTLD_NEXT, "SDL_RenderGeometry"));
    return real;
}

// The frame that was shown when it was called first.
inline void drawBare() {
    if (frame.empty()) {
        recording = true;
        engine::runFrame(0);
        recording = false;
    }
    SDL_Renderer* renderer = engine::renderer();
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    for (const Drawn& drawn : frame) {
        SDL_RenderSetClipRect(renderer, SDL_RectEmpty(&drawn.clip) ? nullptr : &drawn.clip);
        if (drawn.texture)
            SDL_SetTextureBlendMode(drawn.texture, drawn.blend);
        SDL_SetRenderDrawBlendMode(renderer, drawn.blend);
        drawQuads()(renderer, drawn.texture, drawn.corners.data(), static_cast<int>(drawn.corners.size()),
                    drawn.order.data(), static_cast<int>(drawn.order.size()));
    }
    SDL_RenderFlush(renderer);
}

} // namespace bench

// Stands before SDL's own.
extern "C" int SDL_RenderGeometry(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Vertex* corners, int count,
                                  const int* order, int orderCount) {
    if (bench::recording) {
        SDL_BlendMode blend = SDL_BLENDMODE_BLEND;
        SDL_GetRenderDrawBlendMode(renderer, &blend);
        SDL_Rect clip{};
        SDL_RenderGetClipRect(renderer, &clip);
        bench::frame.push_back({texture, blend, clip, {corners, corners + count}, {order, order + orderCount}});
    }
    return bench::drawQuads()(renderer, texture, corners, count, order, orderCount);
}
