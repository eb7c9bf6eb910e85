// No screen uses this yet.
// A picture, or the part of it that fits a size.
#pragma once

#include "base/kit/picture.h"
#include "base/ui/UiObject.h"

class UiPictureBox : public UiObjectOf<engine::Sprite> {
  public:
    // With a size a file is scaled to it, while a texture is cut to it. Placed by its lower left corner.
    static Ref<UiPictureBox> create(const Picture& image = {}, Size size = {});

    enum class Shows { Whole, AsBefore };
    void setImage(const Picture& image, Shows shows = Shows::Whole); // AsBefore: the part of the former one's size
    void setImage(const Picture& image, Size size);                  // the part of that size
    void setImageSize(Size size);
    Size getImageSize() const { return {frame().part.width, frame().part.height}; }
};

struct PictureScroll {
    float step = 10;     // points each time
    double interval = 0; // seconds between steps; 0: each frame
    double duration = 0; // 0: until stopScroll()
    Picture stopImage;   // shown once the duration is over
};

// Several pictures that slide down through the box, one after the other.
class UiScrollPictureBox : public Node {
  public:
    static Ref<UiScrollPictureBox> create(Size size);

    void runScroll(std::vector<Picture> images, const PictureScroll& scroll = {}); // nothing with fewer than two
    void stopScroll();                                                             // the current picture stays

  private:
    void step(float by);
    void show();

    std::vector<Picture> images_;
    size_t current_ = 0;
    float gone_ = 0; // how much of the current one has left the box
    Ref<engine::Sprite> leaving_, coming_;
};
