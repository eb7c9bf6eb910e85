// Pictures in memory and the three caches: textures by file, frames by name, animations by name.
#pragma once

#include "engine/geometry.h"
#include "engine/ref.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// One picture, wherever the painter keeps its pixels.
class Texture : public Object {
  public:
    // From pixels of 4 bytes (r, g, b, a), the top row first.
    static Ref<Texture> fromPixels(int width, int height, const void* rgba);

    float width() const { return size_.width; }
    float height() const { return size_.height; }
    Size size() const { return size_; }

    // The same picture without its colours; made once.
    Ref<Texture> grey();

    struct Place; // the painter's knowledge of it
    Place& place() { return *place_; }
    void renew(); // in another renderer

    explicit Texture(Size size); // use fromPixels() or textures::load()

  protected:
    ~Texture() override;

  private:
    Size size_;
    std::unique_ptr<Place> place_;
    Ref<Texture> grey_;
};

// A part of a texture, counted from its upper left corner; what a sprite shows.
struct Frame {
    Ref<Texture> texture;
    Rect part;

    explicit operator bool() const { return static_cast<bool>(texture); }
};
Frame wholeOf(const Ref<Texture>& texture);

class Animation : public Object {
  public:
    static Ref<Animation> create(std::vector<Frame> frames, double secondsPerFrame);
    const std::vector<Frame>& frames() const { return frames_; }
    double secondsPerFrame() const { return secondsPerFrame_; }

    Animation(std::vector<Frame> frames, double secondsPerFrame)
        : frames_(std::move(frames))
        , secondsPerFrame_(secondsPerFrame) {}

  private:
    std::vector<Frame> frames_;
    double secondsPerFrame_;
};

// Textures by resource name or full path. A file that is missing or no picture gives a visible mark of a fixed size,
// with one line in the log.
namespace textures {
Ref<Texture> load(const std::string& file);
Ref<Texture> find(const std::string& file); // none unless it is loaded
std::string nameOf(const Texture& texture); // the full path of its file; none unless it is loaded
void remove(const std::string& file);       // it stays where it is shown
void removeUnused();                        // those that nothing shows
size_t count();
} // namespace textures

// The frames of sprite sheets, by their names in the sheet.
namespace frames {
bool addSheet(const std::string& plistFile); // false when there is no such file
Frame find(std::string_view name);
void removeSheet(const std::string& plistFile); // its frames stay where they are shown
} // namespace frames

namespace animations {
void add(const std::string& name, Ref<Animation> animation);
Ref<Animation> find(const std::string& name);
void remove(const std::string& name);
} // namespace animations

} // namespace engine
