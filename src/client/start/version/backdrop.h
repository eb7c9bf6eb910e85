// A picture that fills the screen behind a scene of the start, centred.
#pragma once

#include "base/lib/Common.h"

inline Ref<engine::Sprite> backdrop(const std::string& image) {
    auto picture = engine::Sprite::create(image);
    float byHeight = winSize.height / picture->height(), byWidth = winSize.width / picture->width();
    bool isWide = picture->width() >= 1048; // its sides may be cut off
    picture->setScale(isWide ? winSize.height / DEFAULT_Map_H : std::min(byWidth, byHeight));
    picture->setPosition(winSize.width / 2, winSize.height / 2);
    return picture;
}
