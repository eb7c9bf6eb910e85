#include "client/luck/grabGame/grabDetailsWindow.h"

#include "base/common/GameString.h"
#include "base/kit/period.h"
#include "base/kit/scrollingText.h"
#include "base/staticData/economyTables.h"
#include "client/luck/grabGame/grabPanel.h"

void grabDetailsWindow::pushScene() {
    constexpr int64_t GIFT_CATCHING = 4;
    constexpr Rect PLACE{50, 40, 540, 430};
    auto window = openWindow<GrabPanel>("details_down.png");
    const auto* event = commonData::getEventInfo(GIFT_CATCHING);
    const std::string& rules = text("grab_Lable005");
    const std::string shown =
        event ? Period::ofDates(event->dateFrom, event->dateTo).text(rules, "%Y/%m/%d %H:%M") : rules;
    window->panel().put(scrollingText(shown, {PLACE.width, PLACE.height}), {PLACE.x, PLACE.y});
}
