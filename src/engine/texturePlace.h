// Where the painter keeps the pixels of a texture; only the engine's .cpp files include this.
#pragma once

#include "engine/texture.h"

struct SDL_Texture;

namespace engine {

struct Texture::Place {
    SDL_Texture* texture = nullptr;
    ~Place();
};

} // namespace engine
