// The tab of contributions, the newest first. A long log is laid out as far as the player has turned its pages.
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/ui/UiHyperLable.h"
#include "client/guilds/guild/myGuild.h"

void myGuildDlg::createLog(const std::vector<GuildContribution>& records) {
    constexpr float HEADER = 36, ROW = 38, MARGIN = 10;
    constexpr size_t AT_FIRST = 20, MORE = 10;
    Node& page = tabs_->page(LOG);
    page.removeAllChildren();
    putLine(page, text("Myclan_memberSupply"), {PAGE.width / 2, PAGE.height - HEADER / 2}, PAGE.width, FONT_SMM_SIZE,
            ccLYELLOW);

    const Size view{PAGE.width - 2 * MARGIN, 10 * ROW};
    auto list = native::ZQDataList::create(view, {view.width, ROW}, true);
    auto left = records;
    std::erase_if(left, [](const GuildContribution& record) { return record.value <= 0; });
    auto addRows = [&list = *list, left = std::move(left)](size_t count) mutable {
        for (; count > 0 && !left.empty(); --count, left.pop_back()) {
            const std::string value = std::to_string(left.back().value);
            auto row = native::ZQDataListItem::create();
            row->put(HyperLable::create(format(text("Myclan_log"), plain(left.back().name), value, value)),
                     {0, ROW / 4});
            list.addDataItem(row);
        }
    };
    addRows(AT_FIRST);
    list->reloadData();
    list->addEventPageLoad([addRows = std::move(addRows)](int) mutable { addRows(MORE); });
    page.put(list, {MARGIN, PAGE.height - HEADER - view.height}, {.anchor = {{0, 0}}});
}
