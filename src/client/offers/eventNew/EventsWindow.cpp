#include "client/offers/eventNew/EventsWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/kit/putLine.h"
#include "client/items/backpack/windowHead.h"
#include "client/offers/eventNew/EventNewWin.h"

namespace {

constexpr Vec2 TITLE{25, 590}, CONTENT{17, 20}, PAGE{285, 20};
constexpr Size LIST{258, 558}, RIGHT{690, 558}, CELL{258, 62}, ROW{674, 98};
constexpr Color3 DARK_RED{90, 12, 0};
constexpr float FOOT = 34, TIERS = 392;
constexpr float GOAL = 82, REWARDS = 164, BUTTON = 602; // the columns of a row

// The rewards of a tier. Those that find no room wait behind an arrow.
class RewardStrip : public Node {
  public:
    explicit RewardStrip(std::vector<Reward> rewards)
        : rewards_(std::move(rewards)) {
        show(0);
    }

  private:
    void show(size_t first) {
        constexpr size_t ROOM = 5;
        constexpr float STEP = 68, ARROW = STEP * ROOM + 8;
        removeAllChildren();
        const size_t end = std::min(first + ROOM, rewards_.size());
        for (size_t i = first; i < end; ++i)
            put(rewardIcon(rewards_[i]), {static_cast<float>(i - first) * STEP, 0}, {.anchor = {{0, 0.5F}}});
        if (rewards_.size() <= ROOM)
            return;
        const bool isLast = end == rewards_.size();
        auto arrow = LButton::create("ui/common/boultRight.png", {.flipX = isLast});
        arrow->setTapHandler([this, next = isLast ? 0 : end] { show(next); });
        put(arrow, {ARROW, 0}, {.anchor = {{0.5F, 0.5F}}});
    }

    std::vector<Reward> rewards_;
};

Ref<Node> eventCell(const EventPage& page, bool isChosen) {
    constexpr float GAP = 4, MARK = 30;
    static const char* const MARKS[] = {"ui/eventNew/running.png", "ui/eventNew/claim.png", "ui/eventNew/claimed.png",
                                        "ui/eventNew/ended.png"};
    auto cell = native::ZQDataListItem::create();
    cell->put(engine::NineSlice::create(isChosen ? "ui/common/sudoku7_selected.png" : "ui/common/sudoku7.png",
                                        {10, 10, 100, 23}, {CELL.width, CELL.height - GAP}),
              {0, 0}, {.anchor = {{0, 0}}});
    const float middle = (CELL.height - GAP) / 2;
    putLine(*cell, page.name, {14, middle}, CELL.width - 2 * MARK - 14, FONT_SMM_SIZE, isChosen ? DARK_RED : ccLYELLOW,
            {0, 0.5F});
    cell->put(engine::Sprite::create(MARKS[static_cast<size_t>(page.mark)]), {CELL.width - MARK, middle});
    return cell;
}

const std::string& captionOf(const EventTier& tier) {
    const bool isPicked = tier.state == EventState::Picked;
    if (tier.isSold)
        return isPicked ? text("Event_Bought") : text("Event_Buy");
    return isPicked ? text("Event_Claimed") : text("Event_Claim");
}

template <typename Refill>
void refillInPlace(native::ZQDataList& list, Refill refill) {
    const bool wasEmpty = list.items().empty();
    const Vec2 place = list.offset();
    list.removeAll();
    refill();
    list.reloadData();
    if (!wasEmpty)
        list.setOffset(place);
}

} // namespace

EventsWindow::EventsWindow(Look look)
    : LBaseDlg("ui/common/bg2.png")
    , look_(std::move(look))
    , chosen_(look_.first)
    , list_(native::ZQDataList::create({LIST.width, LIST.height - FOOT}, CELL, false))
    , tiers_(native::ZQDataList::create({ROW.width, TIERS}, ROW, false))
    , page_(bgSprite().put(Node::create(), PAGE))
    , number_(putLine(bgSprite(), "", {CONTENT.x + LIST.width / 2, CONTENT.y + FOOT / 2}, LIST.width, FONT_SMM_SIZE)) {
    addCloseButton(bgSprite(), [this] { free(); });
    auto title = engine::Sprite::create("ui/common/title.png");
    putLine(*title, look_.title, {title->width() / 2, title->height() / 2}, title->width() - 90, FONT_SM_SIZE,
            ccLYELLOW);
    bgSprite().put(title, TITLE, {.anchor = {{0, 0}}});
    bgSprite().put(list_, CONTENT + Vec2{0, FOOT});
    bgSprite().put(tiers_, PAGE + Vec2{8, 8}, {.z = 1});
    list_->addEventItemTouch(
        [this](native::ZQDataList&, Node& cell) { choose(pages_[static_cast<size_t>(cell.tag())].eventId); });
    refresh();
}

void EventsWindow::choose(int64_t eventId) {
    if (eventId == chosen_)
        return;
    chosen_ = eventId;
    tiers_->removeAll(); // the next ones begin at their top
    refresh();
}

void EventsWindow::refresh() {
    pages_ = look_.read();
    auto chosen = std::ranges::find(pages_, chosen_, &EventPage::eventId);
    if (chosen == pages_.end())
        chosen = pages_.begin();
    chosen_ = chosen == pages_.end() ? 0 : chosen->eventId;
    number_.setText(format("%d/%d", std::min<size_t>(chosen - pages_.begin() + 1, pages_.size()), pages_.size()));
    showList();
    page_.removeAllChildren();
    tiers_->setVisible(!pages_.empty());
    if (chosen == pages_.end())
        return;
    showPage(*chosen);
    refillInPlace(*tiers_, [&] {
        for (const EventTier& tier : chosen->tiers)
            tiers_->addDataItem(row(chosen->eventId, tier));
    });
}

void EventsWindow::showList() {
    refillInPlace(*list_, [this] {
        for (size_t i = 0; i < pages_.size(); ++i) {
            auto cell = eventCell(pages_[i], pages_[i].eventId == chosen_);
            cell->setTag(static_cast<int>(i));
            list_->addDataItem(cell);
        }
    });
}

void EventsWindow::showPage(const EventPage& page) {
    constexpr float HEAD = 530, WORDS = 510, BAND = 424;
    page_.put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, RIGHT), {0, 0},
              {.anchor = {{0, 0}}});
    putLine(page_, page.name, {16, HEAD}, 290, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});
    putLine(page_, page.period, {RIGHT.width - 16, HEAD}, 350, FONT_SMMM_SIZE, ccGREEN, {1, 0.5F});
    page_.put(
        engine::Label::create(page.description, {.size = FONT_SMMM_SIZE}, {RIGHT.width - 32, 0}, engine::Align::Left),
        {16, WORDS}, {.anchor = {{0, 1}}});
    page_.put(engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, {ROW.width, 40}),
              {RIGHT.width / 2, BAND});
    putLine(page_, page.goalTitle, {8 + GOAL, BAND}, 140, FONT_SMM_SIZE, ccLYELLOW);
    putLine(page_, page.rewardTitle, {8 + REWARDS, BAND}, 300, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});
}

Ref<Node> EventsWindow::row(int64_t eventId, const EventTier& tier) {
    constexpr float GAP = 4, MIDDLE = (ROW.height - GAP) / 2;
    auto row = native::ZQDataListItem::create();
    row->put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, {ROW.width, ROW.height - GAP}),
             {0, 0}, {.anchor = {{0, 0}}});
    row->put(engine::Label::create(tier.goal, {.size = FONT_SMM_SIZE}, {140, 0}, engine::Align::Center),
             {GOAL, MIDDLE});
    row->put(engine::make<RewardStrip>(tier.rewards), {REWARDS, MIDDLE});

    const std::string skin = tier.isSold ? "ui/common/tongyong" : "ui/common/advance";
    auto button = LButton::create(skin + "_upSkin.png", {.down = skin + "_downSkin.png",
                                                         .disabled = skin + "_disabledSkin.png",
                                                         .caption = captionOf(tier),
                                                         .fontSize = FONT_SMM_SIZE});
    button->setEnabled(tier.state == EventState::Ready);
    button->setTapHandler([this, eventId, tier] { claim(eventId, tier); });
    row->put(button, {BUTTON, MIDDLE}, {.anchor = {{0.5F, 0.5F}}});
    return row;
}

void EventsWindow::claim(int64_t eventId, const EventTier& tier) {
    const std::string& question = tier.purse == Purse::Gold ? text("Event_PayGold") : text("Event_PayDragonCoins");
    spend({.owner = this,
           .question = tier.price > 0 ? format(question, tier.price) : "",
           .purse = tier.purse,
           .price = tier.price,
           .answer = look_.pickedId,
           .send = [this, eventId, id = tier.rewardId] { look_.pick(*this, eventId, id); }});
}
