// An item of which nothing but its template is known, as prizes are before anybody holds them.
//     auto cell = ItemCell::create();
//     goodInfoWindow::showIn(*cell, 6335, 10);
#pragma once

#include "base/kit/itemCell.h"

namespace goodInfoWindow {

void showIn(ItemCell& cell, int64_t templateId, int64_t count); // a tap tells about it
void showGoodInfoWindow(int64_t templateId, int64_t count, Node& tapped);

} // namespace goodInfoWindow
