// How the grades of convoys look and what they are called.
#pragma once

#include "base/common/GameString.h"

#include <string>

namespace escortResource {

inline std::string gradeName(int64_t grade) { return text("Ring_name", grade); }

// On the road, and smaller in the choice of the next one, where the current grade glows.
inline std::string roadPicture(int64_t grade, bool isPressed = false) {
    return "ui/ringescort/butHuSongS" + std::to_string(grade) + (isPressed ? "_selectedUpSkin.png" : "_upSkin.png");
}
inline std::string gradePicture(int64_t grade, bool isCurrent) {
    return "ui/ringescort/butHuSong" + std::to_string(grade) + (isCurrent ? "_selectedUpSkin.png" : "_upSkin.png");
}

} // namespace escortResource
