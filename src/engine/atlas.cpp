// Small pictures share large textures: a scene of many pictures then draws in few steps.
#include "engine/log.h"
#include "engine/shelves.h"
#include "engine/texturePlace.h"
#include "engine/window.h"

#include <SDL.h>
#include <algorithm>

namespace engine {

namespace {

constexpr int PAGE_SIZE = 2048;     // what every phone can do
constexpr int LARGEST_SHARED = 512; // the longer side of a picture
constexpr int EDGE = 1;             // repeated pixels around a picture: smoothing never sees its neighbours
constexpr int WHITE_SIZE = 4;

struct Page {
    SDL_Texture* texture = nullptr;
    Shelves shelves{PAGE_SIZE, PAGE_SIZE};
};
std::vector<Page> pages;
int window = 1;

SDL_Texture* newTexture(int width, int height, SDL_TextureAccess access) {
    SDL_Texture* texture = SDL_CreateTexture(renderer(), SDL_PIXELFORMAT_ARGB8888, access, width, height);
    if (!texture)
        throw std::runtime_error(fmt::format("no texture of {} x {}: {}", width, height, SDL_GetError()));
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    return texture;
}

// The pixels in the format of the pages, with so many of the outermost ones repeated around them.
std::vector<uint32_t> withEdge(int width, int height, const void* rgba, int edge) {
    const std::ptrdiff_t stride = width + 2 * edge;
    std::vector<uint32_t> pixels(static_cast<size_t>(stride * (height + 2 * edge)));
    uint32_t* first = pixels.data() + edge * stride;
    SDL_ConvertPixels(width, height, SDL_PIXELFORMAT_RGBA32, rgba, width * 4, SDL_PIXELFORMAT_ARGB8888, first + edge,
                      static_cast<int>(stride * 4));
    if (edge == 0)
        return pixels;
    for (uint32_t* row = first; row != first + height * stride; row += stride) {
        row[0] = row[1];
        row[stride - 1] = row[stride - 2];
    }
    std::copy_n(first, stride, pixels.data());
    std::copy_n(first + (height - 1) * stride, stride, first + height * stride);
    return pixels;
}

int newPage() {
    Page& page = pages.emplace_back();
    page.texture = newTexture(PAGE_SIZE, PAGE_SIZE, SDL_TEXTUREACCESS_STATIC);
    page.shelves.take(WHITE_SIZE, WHITE_SIZE);
    const std::vector<uint32_t> white(size_t{WHITE_SIZE} * WHITE_SIZE, 0xffffffff);
    const SDL_Rect spot{0, 0, WHITE_SIZE, WHITE_SIZE};
    SDL_UpdateTexture(page.texture, &spot, white.data(), WHITE_SIZE * 4);
    return static_cast<int>(pages.size()) - 1;
}

} // namespace

void Texture::Place::put(int width, int height, const void* rgba) {
    if (!page) {
        window_ = window;
        int left = 0, top = 0;
        int pageWidth = width, pageHeight = height;
        if (std::max(width, height) <= LARGEST_SHARED) {
            std::optional<Shelves::Place> place;
            for (size_t i = 0; i < pages.size() && !place; ++i)
                if ((place = pages[i].shelves.take(width + 2 * EDGE, height + 2 * EDGE)))
                    sharedPage_ = static_cast<int>(i);
            if (!place) {
                sharedPage_ = newPage();
                place = pages[sharedPage_].shelves.take(width + 2 * EDGE, height + 2 * EDGE);
            }
            page = pages[sharedPage_].texture;
            left = place->x + EDGE;
            top = place->y + EDGE;
            pageWidth = pageHeight = PAGE_SIZE;
        } else {
            page = newTexture(width, height, SDL_TEXTUREACCESS_STATIC);
        }
        width_ = width;
        // The software renderer cuts coordinates down to whole pixels, and 3 may have become 2.9999.
        const float nudge = drawsInSoftware() ? 1.0F / 64 : 0;
        x = static_cast<float>(left) + nudge;
        y = static_cast<float>(top) + nudge;
        unitX = 1.0F / static_cast<float>(pageWidth);
        unitY = 1.0F / static_cast<float>(pageHeight);
    }
    if (file.empty()) {
        auto* first = static_cast<const uint32_t*>(rgba);
        copy.assign(first, first + static_cast<ptrdiff_t>(width) * height);
    }
    const int edge = sharedPage_ >= 0 ? EDGE : 0;
    const SDL_Rect box{static_cast<int>(x) - edge, static_cast<int>(y) - edge, width + 2 * edge, height + 2 * edge};
    SDL_UpdateTexture(page, &box, withEdge(width, height, rgba, edge).data(), box.w * 4);
}

Texture::Place::~Place() {
    if (!page || window_ != window)
        return;
    if (canvas_)
        SDL_DestroyTexture(canvas_);
    if (sharedPage_ < 0) {
        SDL_DestroyTexture(page);
        return;
    }
    pages[sharedPage_].shelves.giveBack({static_cast<int>(x) - EDGE, static_cast<int>(y) - EDGE}, width_ + 2 * EDGE);
}

namespace {
void copyWhole(const Texture::Place& place, const Texture& texture, SDL_BlendMode blend) {
    const SDL_Rect part{static_cast<int>(place.x), static_cast<int>(place.y), static_cast<int>(texture.width()),
                        static_cast<int>(texture.height())};
    SDL_SetTextureBlendMode(place.page, blend);
    SDL_SetTextureColorMod(place.page, 255, 255, 255); // in software the last quad leaves its tint
    SDL_SetTextureAlphaMod(place.page, 255);
    SDL_RenderCopy(renderer(), place.page, &part, nullptr);
}

std::vector<uint32_t> readTarget(const Texture& texture) {
    const int width = static_cast<int>(texture.width()), height = static_cast<int>(texture.height());
    std::vector<uint32_t> pixels(static_cast<size_t>(width) * static_cast<size_t>(height));
    SDL_RenderReadPixels(renderer(), nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data(), width * 4);
    return pixels;
}

SDL_Texture* newTarget(const Texture& texture) {
    return newTexture(static_cast<int>(texture.width()), static_cast<int>(texture.height()), SDL_TEXTUREACCESS_TARGET);
}
} // namespace

std::vector<uint32_t> pixelsOf(Texture& texture) {
    SDL_Texture* former = SDL_GetRenderTarget(renderer());
    SDL_Texture* copy = newTarget(texture);
    SDL_SetRenderTarget(renderer(), copy);
    copyWhole(texture.place(), texture, SDL_BLENDMODE_NONE);
    std::vector<uint32_t> pixels = readTarget(texture);
    SDL_SetRenderTarget(renderer(), former);
    SDL_DestroyTexture(copy);
    return pixels;
}

void Texture::Place::openCanvas(const Texture& texture, std::optional<Color4> background) {
    const bool isNew = !canvas_;
    if (isNew)
        canvas_ = newTarget(texture);
    SDL_SetRenderTarget(renderer(), canvas_);
    if (!background && !isNew)
        return;
    const Color4 color = background.value_or(Color4{0, 0, 0, 0});
    auto part = [&](uint8_t channel) { return static_cast<uint8_t>(channel * color.a / 255); };
    SDL_SetRenderDrawColor(renderer(), part(color.r), part(color.g), part(color.b), color.a);
    SDL_RenderClear(renderer());
    if (!background)
        copyWhole(*this, texture, SDL_BLENDMODE_BLEND);
}

void Texture::Place::closeCanvas(const Texture& texture) {
    std::vector<uint32_t> pixels = readTarget(texture);
    SDL_SetRenderTarget(renderer(), nullptr);
    auto* byte = reinterpret_cast<uint8_t*>(pixels.data());
    for (auto* end = byte + pixels.size() * 4; byte != end; byte += 4)
        if (const int opacity = byte[3]; opacity > 0 && opacity < 255)
            for (int i = 0; i < 3; ++i)
                byte[i] = static_cast<uint8_t>(std::min(255, (byte[i] * 255 + opacity / 2) / opacity));
    put(static_cast<int>(texture.width()), static_cast<int>(texture.height()), pixels.data());
}

namespace atlas {

const float WHITE = WHITE_SIZE / 2.0F / PAGE_SIZE;

bool isShared(const SDL_Texture* page) {
    return std::any_of(pages.begin(), pages.end(), [&](const Page& p) { return p.texture == page; });
}

size_t pageCount() { return pages.size(); }

void drop() {
    for (const Page& page : pages)
        SDL_DestroyTexture(page.texture);
    pages.clear();
    ++window;
}

} // namespace atlas

} // namespace engine
