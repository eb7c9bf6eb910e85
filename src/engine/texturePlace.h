// Where the painter keeps the pixels of a texture; only the engine's .cpp files include this.
//
// Small pictures and glyphs share the pages of an atlas, so that many of them are drawn in one go; a large one has a
// page to itself.
#pragma once

#include "engine/texture.h"

#include <optional>

struct SDL_Texture;

namespace engine {

struct Texture::Place {
    SDL_Texture* page = nullptr;
    float x = 0; // its upper left corner on the page
    float y = 0;
    float unitX = 0; // one pixel in the texture coordinates of the page
    float unitY = 0;

    Place() = default;
    Place(const Place&) = delete;
    Place& operator=(const Place&) = delete;
    ~Place();

    void put(int width, int height, const void* rgba); // finds the place at the first call, keeps it later

    // Where the pixels are to be had again when a phone has thrown them away: a file, or else a copy.
    std::string file;
    std::vector<uint32_t> copy;

    // Between these SDL draws into the texture, over what it held or over a plain background.
    void openCanvas(const Texture& texture, std::optional<Color4> background);
    void closeCanvas(const Texture& texture);

  private:
    // What was drawn, its colours multiplied with their opacity as blending leaves them.
    SDL_Texture* canvas_ = nullptr;
    int sharedPage_ = -1;
    int width_ = 0;
    int window_ = 0; // a page dies with its window
};

namespace atlas {
// Every shared page has a white spot there, in texture coordinates: plain colours need no page of their own.
extern const float WHITE;
bool isShared(const SDL_Texture* page);
size_t pageCount();
void drop(); // the window closes
} // namespace atlas

// The pixels as they were put or drawn, 4 bytes each (r, g, b, a).
std::vector<uint32_t> pixelsOf(Texture& texture);

} // namespace engine
