// Plays ".sam" files: an animation cut into named sections, each with its length, whether it loops, and the section
// that follows it. What the figure does besides, and stopAllActions(), leave the section alone.
//
// A ".sam" file is JSON: {"size": [w, h], "anchor": [x, y], "sections": {"s1": {"frames": ["a.png", ...], "seconds":
// 0.1, "loop": true, "next": "s2"}}}. Frame names are resource names; "seconds" is the time of one frame.
#pragma once

#include "engine/sprite.h"

#include <string>

namespace engine {

class SectionAnimation : public Sprite {
  public:
    static Ref<SectionAnimation> create(const std::string& file, int64_t id = 0); // a missing file gives an empty one

    int64_t id() const { return id_; }
    bool hasSection(const std::string& name) const;
    void play(const std::string& section);                  // from its start; nothing for one it lacks
    const std::string& section() const { return section_; } // the one that plays; "" for none
    double length(const std::string& section) const;        // in seconds; 0 for one it lacks
    void onSectionEnd(std::function<void(const std::string& section)> handler);

    struct Data;
    SectionAnimation();
    ~SectionAnimation() override;

  protected:
    void cleaned() override { onSectionEnd_ = nullptr; }

  private:
    std::shared_ptr<const Data> data_;
    std::string section_;
    int64_t id_ = 0;
    Callback<void(const std::string&)> onSectionEnd_;
};

} // namespace engine
