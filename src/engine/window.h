// The engine's own view of the window; only its .cpp files include this.
#pragma once

struct SDL_Renderer;

namespace engine {

SDL_Renderer* renderer();
bool drawsInSoftware();
void dropGraphics(); // textures, fonts and all else that lives in the renderer

} // namespace engine
