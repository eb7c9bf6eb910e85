// The reminder button on the left edge and its list.
#pragma once

#include <cstdint>

namespace LeftRemind {

void setIsEnterMainScene(bool entered);
bool getIsEnterMainScene();
void setLeftMenuUpStatus(bool due); // false suspends it
void isShowButton();                // the check on entering the city
void menuUpdate(int64_t rowId);     // a row's condition may have changed
void updateCinderella();
void removeAll();

} // namespace LeftRemind
