// A picture that fills the screen behind a scene of the start, centred.
#pragma once

#include "base/kit/fillScreen.h"

inline Ref<engine::Sprite> backdrop(const std::string& image) {
    auto picture = engine::Sprite::create(image);
    fillScreen(*picture);
    if (picture->width() < 1048) // a logo shows whole
        FSW(*picture);
    return picture;
}
