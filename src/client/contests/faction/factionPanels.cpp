#include "client/contests/faction/factionPanels.h"

#include "base/common/GameString.h"
#include "base/kit/putLine.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"

using namespace factionData;

namespace {

constexpr Size STREAKS{232, 316}, FIGURES{232, 212}, REPORTS{464, 370}, PLAYERS{232, 536};
constexpr float MARGIN = 12;

Ref<engine::NineSlice> box(Size size) {
    return engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, size);
}

Node& addBox(Node& panel, Size size, Vec2 place = {}) { return panel.put(box(size), place, {.anchor = {{0, 0}}}); }

} // namespace

// --- Streaks

StreakPanel::StreakPanel() {
    addBox(*this, STREAKS);
    addChild(rows_);
}

void StreakPanel::refresh() {
    constexpr size_t SHOWN = 3;
    constexpr float ROW = STREAKS.height / SHOWN, HEAD_SCALE = 0.7F, HEAD = 110 * HEAD_SCALE;
    constexpr float LEFT = MARGIN + HEAD + 8, ROOM = STREAKS.width - LEFT - MARGIN;
    rows_->removeAllChildren();
    float middle = STREAKS.height - ROW / 2;
    for (const StreakInfo& streak : getTopNStreakPlayerInfoList(SHOWN)) {
        if (const auto* role = commonData::getRoleInfo(streak.templateID)) {
            auto head = engine::Sprite::create("headIco/" + std::to_string(role->headImageId) + ".png");
            head->setScale(HEAD_SCALE);
            rows_->put(head, {MARGIN, middle}, {.anchor = {{0, 0.5F}}});
        }
        putLine(*rows_, streak.playerName, {LEFT, middle + 16}, ROOM, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});
        putLine(*rows_, std::to_string(streak.streakCount) + " " + text("FACTION_STREAK_TIP"), {LEFT, middle - 16},
                ROOM, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
        middle -= ROW;
    }
}

// --- The player's own figures

FiguresPanel::FiguresPanel() {
    const std::string* captions[] = {&text("FACTION_CURRENT"), &text("FACTION_HIGHEST"), &text("FACTION_WIN"),
                                     &text("FACTION_LOSE"),    &text("FACTION_GOLD"),    &text("FACTION_REPUTATION")};
    constexpr float ROW = (FIGURES.height - MARGIN) / 6, CAPTION_ROOM = 90;
    addBox(*this, FIGURES);
    float y = FIGURES.height - MARGIN / 2 - ROW / 2;
    for (size_t i = 0; i < values_.size(); ++i, y -= ROW) {
        putLine(*this, *captions[i], {MARGIN, y}, CAPTION_ROOM, FONT_NINE_SIZE, ccLGRAY, {0, 0.5F});
        values_[i] =
            &putLine(*this, "", {FIGURES.width - MARGIN, y}, FIGURES.width, FONT_NINE_SIZE, ccWHITE, {1, 0.5F});
    }
}

void FiguresPanel::receive(BuffPacket& packet) {
    constexpr float ROOM = FIGURES.width - 2 * MARGIN - 96;
    auto streak = [&] { return std::to_string(packet.ReadUInt16()) + " " + text("FACTION_STREAK_TIP"); };
    auto battles = [&] { return std::to_string(packet.ReadUInt16()) + text("FACTION_FIGHT_COUNT"); };
    const std::string current = streak(), highest = streak(), wins = battles(), losses = battles();
    const int64_t reputation = packet.ReadUInt32(), gold = packet.ReadUInt32();
    setPlayerTotalReputation(reputation);
    const std::string values[] = {current, highest, wins, losses, std::to_string(gold), std::to_string(reputation)};
    for (size_t i = 0; i < values_.size(); ++i)
        setLine(*values_[i], values[i], ROOM);
}

// --- Reports

ReportPanel::ReportPanel()
    : lines_(native::ZQList::create({REPORTS.width - 2 * MARGIN, REPORTS.height - 2 * MARGIN}))
    , total_(LCheckBox::create(text("FACTION_TOTAL_REPORT")))
    , self_(LCheckBox::create(text("FACTION_SELF_REPORT"))) {
    constexpr float BOXES = 48; // under the reports
    addBox(*this, REPORTS, {0, BOXES});
    put(lines_, {MARGIN, BOXES + MARGIN}, {.anchor = {{0, 0}}});
    for (auto& [view, x] : {std::pair(total_, 20.0F), std::pair(self_, REPORTS.width / 2 + 20)}) {
        view->setFontSize(FONT_SMM_SIZE);
        put(view, {x + view->width() / 2, BOXES / 2});
    }
    self_->setSelected(false);
    total_->setTapHandler([this] { choose(total_->isSelected()); });
    self_->setTapHandler([this] { choose(!self_->isSelected()); });
    refresh();
}

void ReportPanel::choose(bool showsTotal) {
    total_->setSelected(showsTotal);
    self_->setSelected(!showsTotal);
    refresh();
}

void ReportPanel::refresh() {
    constexpr size_t SHOWN = 20;
    const auto& reports = total_->isSelected() ? getTotalReports() : getSelfReports();
    lines_->getContainer().removeAllChildren();
    for (size_t i = reports.size() - std::min(SHOWN, reports.size()); i < reports.size(); ++i)
        addLine(reports[i]);
}

// Each new line moves all the others: it begins anew before they are many.
void ReportPanel::add(const std::string& report, bool isOwn) {
    constexpr size_t MOST = 100;
    if (!isOwn && !total_->isSelected())
        return;
    lines_->getContainer().children().size() < MOST ? addLine(report) : refresh();
}

void ReportPanel::addLine(const std::string& report) {
    constexpr float SIZE = 9, GAP = 8;
    auto line = HyperLable::create(wrapped(report, lines_->width(), SIZE), SIZE);
    auto row = Node::create();
    row->setContentSize(lines_->width(), line->height() + GAP);
    row->put(line, {0, GAP / 2});
    lines_->addChild(row);
}

// --- Players

namespace {

constexpr float HEADER = 43, GAP = 4, PLAYER_ROW = 40;

Ref<Node> rowOf(const PlayerInfo& player) {
    auto row = native::ZQDataListItem::create();
    auto& avatar =
        row->put(engine::Sprite::create("ui/faction/player.png"), {MARGIN, PLAYER_ROW / 2}, {.anchor = {{0, 0.5F}}});
    const float left = MARGIN + avatar.width() + 8;
    putLine(*row, player.playerName, {left, PLAYER_ROW / 2}, PLAYERS.width - left - MARGIN, FONT_SMM_SIZE, ccWHITE,
            {0, 0.5F});
    return row;
}

} // namespace

PlayerPanel::PlayerPanel()
    : list_(native::ZQDataList::create({PLAYERS.width, PLAYERS.height - 2 * (HEADER + GAP)},
                                       {PLAYERS.width, PLAYER_ROW}, true)) {
    addBox(*this, PLAYERS);
    list_->setVerticalFillOrder(true);
    addHeader(FromLevel40, "40-150");
    addHeader(BelowLevel40, "1-39");
    put(list_, {}, {.anchor = {{0, 0}}});
    arrange();
}

void PlayerPanel::addHeader(LevelGroup group, const std::string& levels) {
    auto strip = [](const std::string& picture) {
        return engine::NineSlice::create(picture, {10, 10, 100, 23}, {PLAYERS.width, HEADER});
    };
    auto header = engine::MenuItem::create(strip("ui/common/sudoku7.png"), strip("ui/common/sudoku7_selected.png"));
    putLine(*header, levels + " " + text("IDS_LEVEL"), {PLAYERS.width / 2, HEADER / 2}, PLAYERS.width - 2 * MARGIN)
        .setZ(1);
    header->setAnchor(0, 0);
    header->onTap([this, group] { selectLevel(group); });
    addChild(header);
    headers_[group] = header;
}

void PlayerPanel::selectLevel(LevelGroup group) {
    const LevelGroup other = group == FromLevel40 ? BelowLevel40 : FromLevel40;
    open_ = group == open_ ? other : group;
    arrange();
    list_->openAt(1);
    refresh();
}

// The open group's list is under its header.
void PlayerPanel::arrange() {
    const float top = PLAYERS.height - HEADER, listHeight = list_->height();
    const bool isFirstOpen = open_ == FromLevel40;
    headers_[FromLevel40]->setY(top);
    headers_[BelowLevel40]->setY(isFirstOpen ? 0 : top - HEADER - GAP);
    list_->setY(isFirstOpen ? top - GAP - listHeight : 0);
    for (auto& [group, header] : headers_)
        group == open_ ? header->select() : header->unselect();
}

void PlayerPanel::refresh() {
    const int page = list_->page();
    list_->removeAll();
    for (const PlayerInfo& player : getPlayerInfoList(open_))
        list_->addDataItem(rowOf(player));
    list_->reloadData();
    list_->openAt(page);
}
