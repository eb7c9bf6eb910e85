// What a widget shows: a resource name or a texture, whichever its maker has. The same few makers give the buttons of
// all families their faces.
#pragma once

#include "engine/label.h"
#include "engine/sprite.h"

#include <string>

class Picture {
  public:
    Picture() = default; // none
    Picture(const char* file)
        : file_(file) {}
    Picture(std::string file)
        : file_(std::move(file)) {}
    Picture(const engine::Ref<engine::Texture>& texture)
        : frame_(engine::wholeOf(texture)) {}
    Picture(engine::Frame frame)
        : frame_(std::move(frame)) {}

    explicit operator bool() const { return frame_ || !file_.empty(); }
    const std::string& file() const { return file_; } // "" for a texture
    engine::Ref<engine::Sprite> sprite() const;
    engine::Size size() const;

  private:
    std::string file_;
    engine::Frame frame_;
};

namespace faces {

// The pressed look of a button that has one picture only: the same at 94 %, about its middle.
void shrink(engine::Node& face);

// A text in the middle of a face, at that scale. One that is too long for the face is drawn smaller.
engine::Ref<engine::Label> caption(engine::Node& face, const std::string& text, const engine::TextStyle& style,
                                   engine::Color3 color, float scale = 1);

} // namespace faces
