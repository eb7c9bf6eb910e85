#include "engine/texture.h"

#include "engine/files.h"
#include "engine/log.h"
#include "engine/texturePlace.h"
#include "engine/window.h"

#include <SDL.h>
#include <SDL_image.h>
#include <algorithm>
#include <unordered_map>

namespace engine {

namespace {
std::unordered_map<std::string, Ref<Texture>> loaded;
std::unordered_map<std::string, Ref<Animation>> namedAnimations;

Ref<Texture> fromSurface(SDL_Surface* surface) {
    SDL_Surface* converted = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
    auto texture = Texture::fromPixels(converted->w, converted->h, converted->pixels);
    SDL_FreeSurface(converted);
    return texture;
}

Ref<Texture> missingMark() {
    static const uint32_t mark[4] = {0xffff00ff, 0xff000000, 0xff000000, 0xffff00ff};
    std::vector<uint32_t> pixels(48 * 48);
    for (size_t i = 0; i < pixels.size(); ++i)
        pixels[i] = mark[((i / 48 / 12) % 2) * 2 + (i % 48 / 12) % 2];
    return Texture::fromPixels(48, 48, pixels.data());
}
} // namespace

Texture::Texture(Size size)
    : size_(size)
    , place_(std::make_unique<Place>()) {}

Texture::~Texture() = default;

Ref<Texture> Texture::fromPixels(int width, int height, const void* rgba) {
    auto texture = make<Texture>(Size{static_cast<float>(width), static_cast<float>(height)});
    texture->place().put(width, height, rgba);
    return texture;
}

Ref<Texture> Texture::grey() {
    if (!grey_) {
        std::vector<uint32_t> pixels = pixelsOf(*this);
        auto* byte = reinterpret_cast<uint8_t*>(pixels.data());
        for (auto* end = byte + pixels.size() * 4; byte != end; byte += 4)
            byte[0] = byte[1] = byte[2] = static_cast<uint8_t>((byte[0] * 77 + byte[1] * 150 + byte[2] * 29) >> 8);
        grey_ = fromPixels(static_cast<int>(width()), static_cast<int>(height()), pixels.data());
    }
    return grey_;
}

Frame wholeOf(const Ref<Texture>& texture) {
    return texture ? Frame{texture, {0, 0, texture->width(), texture->height()}} : Frame{};
}

Ref<Animation> Animation::create(std::vector<Frame> frames, double secondsPerFrame) {
    return make<Animation>(std::move(frames), secondsPerFrame);
}

namespace textures {

Ref<Texture> load(const std::string& file) {
    std::string path = files::find(file);
    if (auto known = loaded.find(path); known != loaded.end())
        return known->second;
    SDL_Surface* surface = IMG_Load(path.c_str());
    if (!surface)
        log("no picture {}", file);
    auto texture = surface ? fromSurface(surface) : missingMark();
    SDL_FreeSurface(surface);
    return loaded[path] = texture;
}

Ref<Texture> find(const std::string& file) {
    auto known = loaded.find(files::find(file));
    return known == loaded.end() ? nullptr : known->second;
}

std::string nameOf(const Texture& texture) {
    for (auto& [path, one] : loaded)
        if (one.get() == &texture)
            return path;
    return "";
}

void remove(const std::string& file) {
    loaded.erase(files::find(file));
}
void removeUnused() {}
size_t count() {
    return loaded.size();
}

} // namespace textures

namespace frames {
bool addSheet(const std::string&) {
    return false;
}
Frame find(const std::string&) {
    return {};
}
void removeSheet(const std::string&) {}
} // namespace frames

namespace animations {
void add(const std::string& name, Ref<Animation> animation) {
    namedAnimations[name] = std::move(animation);
}
Ref<Animation> find(const std::string& name) {
    auto known = namedAnimations.find(name);
    return known == namedAnimations.end() ? nullptr : known->second;
}
void remove(const std::string& name) {
    namedAnimations.erase(name);
}
} // namespace animations

void dropGraphics() {
    loaded.clear();
    namedAnimations.clear();
    freeReleasedObjects();
    atlas::drop();
}

} // namespace engine
