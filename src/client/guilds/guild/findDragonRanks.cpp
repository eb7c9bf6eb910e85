#include "client/guilds/guild/findDragonRanks.h"

#include "base/common/GameString.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "native/ZQDataList.h"

namespace findDragonRanks {

namespace {

constexpr Size VIEW{720, 330};
constexpr float ROW = 55, GAP = 4, LEFT = 35, LOWEST = 40, CAPTIONS = 392;
constexpr float PLACE = 90, NAME = 340, SCORE = 610;

void writeRow(Node& row, float y, Color3 color, const std::string& place, const std::string& name,
              const std::string& score) {
    putLine(row, place, {PLACE, y}, 120, FONT_SMM_SIZE, color);
    putLine(row, name, {NAME, y}, 320, FONT_SMM_SIZE, color);
    putLine(row, score, {SCORE, y}, 180, FONT_SMM_SIZE, color);
}

} // namespace

Ranks read(native::BuffPacket& packet) {
    Ranks ranks;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        ranks.push_back(
            {.name = packet.ReadString(), .point = packet.ReadUInt32(), .contribution = packet.ReadUInt32()});
    std::ranges::stable_sort(ranks, [](const Rank& a, const Rank& b) {
        return std::pair(a.point, a.contribution) > std::pair(b.point, b.contribution);
    });
    return ranks;
}

void showRanks(const Ranks& ranks) {
    auto window = ModalWindow::open({.title = text("Xunlongduobao_Ranking")});
    auto captions = Node::create();
    window->panel().put(captions, {LEFT, CAPTIONS});
    writeRow(*captions, 0, ccLYELLOW, text("MyClan_rank"), text("XUN_LONG_DUO_BAO_RANK_NAME_TIP"),
             text("XUN_LONG_DUO_BAO_RANK_SCORE_TIP"));

    auto list = native::ZQDataList::create(VIEW, {VIEW.width, ROW}, false);
    int64_t place = 0;
    for (const Rank& rank : ranks) {
        if (rank.point == 0)
            break; // as have all after him
        auto row = native::ZQDataListItem::create();
        row->put(engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, {VIEW.width, ROW - GAP}), {0, 0},
                 {.anchor = {{0, 0}}});
        writeRow(*row, (ROW - GAP) / 2, ccWHITE, std::to_string(++place), rank.name, std::to_string(rank.point));
        list->addDataItem(row);
    }
    list->reloadData();
    window->panel().put(list, {LEFT, LOWEST}, {.anchor = {{0, 0}}});
}

} // namespace findDragonRanks
