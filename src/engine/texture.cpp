#include "engine/texture.h"

#include "engine/files.h"
#include "engine/log.h"
#include "engine/texturePlace.h"
#include "engine/window.h"

#include <SDL.h>
#include <SDL_image.h>
#include <algorithm>
#include <map>
#include <pugixml.hpp>
#include <sstream>
#include <unordered_map>
#include <unordered_set>

namespace engine {

namespace {
std::unordered_map<std::string, Ref<Texture>> loaded;
std::unordered_map<std::string, Ref<Animation>> namedAnimations;

std::unordered_set<Texture*>& alive = *new std::unordered_set<Texture*>; // some end after all else

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
Surface read(const std::string& path) {
    Surface surface(IMG_Load(path.c_str()), SDL_FreeSurface);
    return {surface ? SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface};
}

Ref<Texture> missingMark() {
    static const uint32_t mark[4] = {0xffff00ff, 0xff000000, 0xff000000, 0xffff00ff};
    std::vector<uint32_t> pixels(size_t{48} * 48);
    for (size_t i = 0; i < pixels.size(); ++i)
        pixels[i] = mark[((i / 48 / 12) % 2) * 2 + (i % 48 / 12) % 2];
    return Texture::fromPixels(48, 48, pixels.data());
}
} // namespace

Texture::Texture(Size size)
    : size_(size)
    , place_(std::make_unique<Place>()) {
    alive.insert(this);
}

Texture::~Texture() { alive.erase(this); }

void Texture::renew() {
    const auto former = std::exchange(place_, std::make_unique<Place>());
    const int wide = static_cast<int>(width()), high = static_cast<int>(height());
    place_->file = former->file;
    if (auto again = read(former->file); again && again->w == wide && again->h == high)
        return place_->put(wide, high, again->pixels);
    former->copy.resize(static_cast<size_t>(wide) * static_cast<size_t>(high));
    place_->put(wide, high, former->copy.data());
}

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
    const Surface surface = read(path);
    if (!surface) {
        log("no picture {}", file);
        return loaded[path] = missingMark();
    }
    auto texture = make<Texture>(Size{static_cast<float>(surface->w), static_cast<float>(surface->h)});
    texture->place().file = path;
    texture->place().put(surface->w, surface->h, surface->pixels);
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

void remove(const std::string& file) { loaded.erase(files::find(file)); }
void removeUnused() {
    std::erase_if(loaded, [](const auto& entry) { return !entry.second->isShared(); });
}
size_t count() { return loaded.size(); }

} // namespace textures

namespace frames {

namespace {

struct Sheet {
    std::string file;
    std::map<std::string, Frame, std::less<>> frames;
};
std::vector<Sheet> sheets;

// "{{2,4},{72,72}}": the place and the size.
Rect rectIn(std::string text) {
    std::replace_if(
        text.begin(), text.end(), [](char c) { return c == '{' || c == '}' || c == ','; }, ' ');
    Rect rect;
    std::istringstream(text) >> rect.x >> rect.y >> rect.width >> rect.height;
    return rect;
}

// In a dictionary each key stands before its value.
pugi::xml_node valueOf(pugi::xml_node dictionary, const char* key) {
    return dictionary
        .find_child([&](pugi::xml_node child) {
            return child.name() == std::string_view("key") && child.text().get() == std::string_view(key);
        })
        .next_sibling();
}

} // namespace

bool addSheet(const std::string& plistFile) {
    std::string path = files::find(plistFile);
    if (std::any_of(sheets.begin(), sheets.end(), [&](const Sheet& sheet) { return sheet.file == path; }))
        return true;
    pugi::xml_document document;
    if (!document.load_file(path.c_str())) {
        log("no sprite sheet {}", plistFile);
        return false;
    }
    pugi::xml_node root = document.document_element().child("dict");
    auto texture = textures::load(path.substr(0, path.rfind('/') + 1) +
                                  valueOf(valueOf(root, "metadata"), "textureFileName").text().get());
    Sheet sheet{path, {}};
    for (pugi::xml_node key : valueOf(root, "frames").children("key"))
        sheet.frames[key.text().get()] = {texture, rectIn(valueOf(key.next_sibling(), "frame").text().get())};
    sheets.push_back(std::move(sheet));
    return true;
}

Frame find(std::string_view name) {
    for (const Sheet& sheet : sheets)
        if (auto frame = sheet.frames.find(name); frame != sheet.frames.end())
            return frame->second;
    return {};
}

void removeSheet(const std::string& plistFile) {
    auto sheet = std::find_if(sheets.begin(), sheets.end(),
                              [path = files::find(plistFile)](const Sheet& s) { return s.file == path; });
    if (sheet == sheets.end())
        return;
    if (!sheet->frames.empty())
        textures::remove(textures::nameOf(*sheet->frames.begin()->second.texture));
    sheets.erase(sheet);
}

} // namespace frames

namespace animations {
void add(const std::string& name, Ref<Animation> animation) { namedAnimations[name] = std::move(animation); }
Ref<Animation> find(const std::string& name) {
    auto known = namedAnimations.find(name);
    return known == namedAnimations.end() ? nullptr : known->second;
}
void remove(const std::string& name) { namedAnimations.erase(name); }
} // namespace animations

void renewGraphics() {
    for (Texture* texture : alive)
        guarded("picture", [texture] { texture->renew(); });
}

void dropGraphics() {
    frames::sheets.clear();
    loaded.clear();
    namedAnimations.clear();
    freeReleasedObjects();
    atlas::drop();
}

} // namespace engine
