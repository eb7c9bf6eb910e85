// The engine's own view of the window; only its .cpp files include this.
#pragma once

struct SDL_Renderer;

namespace engine {

SDL_Renderer* renderer();
bool drawsInSoftware();
void renewGraphics(); // all textures, in a renderer that has taken the place of another
void dropGraphics();  // textures, fonts and all else that lives in the renderer

} // namespace engine
