#include "client/luck/gamble/BettingTable.h"

#include "base/UiFrame/LStrokeLabel.h"
#include "client/luck/gamble/RouletteRing.h"

namespace {

struct BetCell {
    GambleBetEntry::Type type;
    int64_t id, multiple;
    const char *up, *down;
    Vec2 place;
    bool isMirrored = false;
};
constexpr float LOWER = 48, MIDDLE = 144, UPPER = 240;
constexpr BetCell CELLS[] = {
    {GambleBetEntry::Symbol, 3, 8, "3b", "3a", {90, LOWER}},
    {GambleBetEntry::Symbol, 4, 6, "2b", "2a", {270, LOWER}},
    {GambleBetEntry::Symbol, 5, 4, "2b", "2a", {450, LOWER}},
    {GambleBetEntry::Symbol, 6, 3, "3b", "3a", {630, LOWER}, true},
    {GambleBetEntry::Symbol, 8, 35, "1b", "1a", {120, MIDDLE}},
    {GambleBetEntry::Symbol, 1, 15, "1b", "1a", {360, MIDDLE}},
    {GambleBetEntry::Symbol, 2, 10, "1b", "1a", {600, MIDDLE}},
    {GambleBetEntry::Colour, 1, 2, "greenBtn_upSkin", "greenBtn_downSkin", {180, UPPER}},
    {GambleBetEntry::Colour, 2, 2, "blueBtn_upSkin", "blueBtn_downSkin", {540, UPPER}},
};

std::string pictureNamed(const char* name) { return format("ui/gamble/%s.png", name); }

Ref<LButton> buttonOf(const BetCell& cell) {
    constexpr float SYMBOL_SCALE = 0.9F, RISE = 20, FROM_RIGHT = 34;
    auto button = LButton::create(pictureNamed(cell.up),
                                  {.down = pictureNamed(cell.down), .greyDisabled = true, .flipX = cell.isMirrored});
    const float middle = button->height() / 2;
    if (cell.type == GambleBetEntry::Symbol) {
        auto symbol = engine::Sprite::create(roulette::symbolPicture(cell.id));
        symbol->setScale(SYMBOL_SCALE);
        button->put(symbol, {button->width() / 4, middle});
    }
    button->put(LStrokeLabel::create("X" + std::to_string(cell.multiple)),
                {button->width() - FROM_RIGHT, middle + RISE});
    return button;
}

// The largest chips at the bottom. What would not fit on the pile any more is in its total alone.
Ref<Node> pileOf(Purse currency, int64_t total) {
    constexpr float CHIP_SCALE = 0.55F, THICK = 5, TOTAL_ASIDE = 22, TOTAL_BELOW = -30, FONT = 17;
    constexpr size_t HIGHEST = 8;
    auto pile = Node::create();
    int64_t left = total;
    const auto& chips = roulette::chipsOf(currency);
    for (auto chip = chips.rbegin(); chip != chips.rend(); ++chip)
        for (; left >= chip->value && pile->children().size() < HIGHEST; left -= chip->value) {
            auto picture = engine::Sprite::create(pictureNamed(chip->picture));
            picture->setScale(CHIP_SCALE);
            pile->put(picture, {0, THICK * static_cast<float>(pile->children().size())});
        }
    pile->put(LStrokeLabel::create(std::to_string(total), {.textColor = ccLYELLOW, .fontSize = FONT}),
              {currency == Purse::Gold ? -TOTAL_ASIDE : TOTAL_ASIDE, TOTAL_BELOW});
    return pile;
}

} // namespace

const std::array<roulette::Chip, 5>& roulette::chipsOf(Purse currency) {
    static constexpr std::array<Chip, 5> COINS{{{5, "5DGChip_background"},
                                                {10, "10DGChip_background"},
                                                {20, "20DGChip_background"},
                                                {50, "50DGChip_background"},
                                                {100, "100DGChip_background"}}};
    static constexpr std::array<Chip, 5> GOLD{{{10'000, "10KGoldChip_backgound"},
                                               {50'000, "50KGoldChip_background"},
                                               {100'000, "100KGoldChip_background"},
                                               {500'000, "500KGoldChip_background"},
                                               {1'000'000, "1MGoldChip_background"}}};
    return currency == Purse::Gold ? GOLD : COINS;
}

BettingTable::BettingTable(const std::function<void(size_t cell)>& onTap)
    : stakes_(std::size(CELLS)) {
    setContentSize(RouletteRing::INSIDE);
    for (size_t i = 0; i < std::size(CELLS); ++i) {
        auto button = buttonOf(CELLS[i]);
        button->setTapHandler([onTap, i] { onTap(i); });
        put(button, CELLS[i].place, {.anchor = {{0.5F, 0.5F}}});
        cells_.push_back(button);
    }
}

void BettingTable::setEnabled(bool enabled) {
    for (const auto& cell : cells_)
        cell->setEnabled(enabled);
}

void BettingTable::addChip(size_t cell, Purse currency, int64_t value) {
    Stake& stake = stakes_[cell];
    (currency == Purse::Gold ? stake.gold : stake.longBi) += value;
    showPiles(cell);
}

void BettingTable::showPiles(size_t cell) {
    constexpr float ASIDE = 20;
    Stake& stake = stakes_[cell];
    if (stake.piles)
        stake.piles->removeFromParent();
    stake.piles = Node::create();
    if (stake.longBi > 0)
        stake.piles->put(pileOf(Purse::DragonCoins, stake.longBi), {ASIDE, 0});
    if (stake.gold > 0)
        stake.piles->put(pileOf(Purse::Gold, stake.gold), {-ASIDE, 0});
    put(stake.piles, CELLS[cell].place, {.z = 1});
}

void BettingTable::clearAllChips() {
    for (Stake& stake : stakes_) {
        if (stake.piles)
            stake.piles->removeFromParent();
        stake = {};
    }
}

int64_t BettingTable::total(Purse currency) const {
    int64_t sum = 0;
    for (const Stake& stake : stakes_)
        sum += currency == Purse::Gold ? stake.gold : stake.longBi;
    return sum;
}

std::vector<GambleBetEntry> BettingTable::bets() const {
    std::vector<GambleBetEntry> all;
    for (size_t i = 0; i < stakes_.size(); ++i)
        if (const Stake& stake = stakes_[i]; stake.longBi > 0 || stake.gold > 0)
            all.push_back({.betType = CELLS[i].type, .betID = CELLS[i].id, .longBi = stake.longBi, .gold = stake.gold});
    return all;
}
