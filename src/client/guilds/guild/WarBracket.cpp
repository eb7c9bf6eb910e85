#include "client/guilds/guild/WarBracket.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LProgressAnimation.h"
#include "base/kit/readWhile.h"
#include "base/kit/sendAndWait.h"
#include "base/ui/UiHyperLable.h"
#include "client/guilds/guild/WarMatchWindow.h"
#include "client/items/backpack/windowHead.h"

namespace {

constexpr double BRACKET_SECONDS = 60, MATCH_SECONDS = 10;
constexpr int ASKING = 1; // the tag of the action that does

// Places on the field, from its lower left corner. Lines and buttons stand by theirs.
constexpr float NAME_X[] = {135, 850};
constexpr Size NAME{166, 42};
constexpr float NAME_Y[][2] = {{465, 418}, {353, 306}, {241, 194}, {129, 82}}; // of both sides, from the top
struct Row {
    float lines[2];
    float button;
};
struct Round {
    float lineX[2], buttonX[2]; // on the left half and on the right one
    std::vector<Row> rows;      // from the top, the same on both halves
};
const std::vector<Round> ROUNDS{
    {{221, 701}, {244, 665}, {{{444, 412}, 424}, {{331, 298}, 312}, {{219, 185}, 199}, {{107, 73}, 88}}},
    {{279, 640}, {302, 604}, {{{387, 329}, 365}, {{163, 105}, 144}}},
    {{339, 576}, {349, 559}, {{{265, 163}, 250}}}};
constexpr Vec2 FINAL_BUTTON{468, 180};

constexpr float MIDDLE = 490, TEXT_WIDTH = 180, ROUND_Y = 375, NEXT_ROUND_Y = 365;
constexpr Color3 ROUND_COLOR{8, 175, 32};

bool isOver(const std::shared_ptr<WarMatch>& match) { return match->getWinGuildIndex().has_value(); }

engine::Sprite& addField(Node& panel) {
    return panel.put(engine::Sprite::create("ui/guild/guildWarAgainstFigure_background.png"), {panel.width() / 2, 30},
                     {.anchor = {{0.5F, 0}}});
}

} // namespace

WarBracket::WarBracket(int64_t bracketId, int64_t matchId)
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}, .closeImage = ""})
    , field_(addField(panel())) {
    addTitle(panel(), "ui/crossServerGVG/guildGVGTitle.png");
    addCloseButton(panel(), [this] { close(); });
    addNames();
    addFixtures();
    roundText_ = engine::Label::create("", {.size = FONT_SMM_SIZE}, {TEXT_WIDTH, 0}, engine::Align::Center);
    roundText_->setColor(ROUND_COLOR);
    field_.put(roundText_, {MIDDLE, ROUND_Y}, {.anchor = {{0.5F, 0}}});
    nextRoundText_ = HyperLable::create();
    nextRoundText_->centreLines();
    field_.put(nextRoundText_, {MIDDLE, NEXT_ROUND_Y}, {.anchor = {{0.5F, 1}}});
    onClose([this] {
        if (matchWindow_)
            matchWindow_->close();
    });
    readWhile(*this, bracketId, [this](BuffPacket& packet) { receiveBracket(packet); });
    readWhile(*this, matchId, [this](BuffPacket& packet) { receiveMatch(packet); });
}

void WarBracket::begin() {
    showStandings(); // nobody's yet
    waiting_ = putProgressWheel(field_, {MIDDLE, field_.height() / 2});
    askBracket();
    for (Server server : {Server::Game, Server::Cross}) // either may tell of the war
        askAgainWhile(
            *this,
            [this] {
                asked_ = nullptr; // the answer is lost
                askBracket();
            },
            server);
    askEvery(BRACKET_SECONDS, [this] { askBracket(); });
}

// --- What the server tells

void WarBracket::receiveBracket(BuffPacket& packet) {
    standings_ = readBracket(packet);
    if (waiting_)
        std::exchange(waiting_, {})->removeFromParent();
    trackMatches();
    showStandings();
    if (!matchWindow_) {
        toAsk_.assign(matches_.begin(), matches_.end());
        std::erase_if(toAsk_, isOver);
    }
    askNext();
}

void WarBracket::trackMatches() { // those that go on are the same ones
    std::vector<Match> tracked;
    for (int64_t round = 1; round <= standings_.shownRounds; ++round)
        for (int64_t group = 1; group <= std::ssize(fixtures_.at(round - 1)); ++group) {
            if (!guildAt(round, group, 1).id || !guildAt(round, group, 2).id)
                continue;
            Match known = matchAt(round, group);
            bool isSame = known && (!known->isKnown() || isBetween(*known, *known));
            tracked.push_back(isSame ? known : std::make_shared<WarMatch>(round, group));
        }
    matches_ = std::move(tracked);
}

void WarBracket::receiveMatch(BuffPacket& packet) {
    Match told = readMatch(packet);
    auto match = std::ranges::find_if(matches_, [&](const Match& candidate) { return isBetween(*candidate, *told); });
    if (match == matches_.end())
        return;
    (*match)->update(*told);
    showStandings();
    if (matchWindow_)
        matchWindow_->refresh(match->get());
    std::erase_if(toAsk_, isOver);
    if (*match == asked_) {
        asked_ = nullptr;
        askNext();
    }
}

// Whether the bracket has what is told of at the match's place.
bool WarBracket::isBetween(const WarMatch& match, const WarMatch& told) const {
    auto first = guildAt(match.getRound(), match.getGroup(), 1),
         second = guildAt(match.getRound(), match.getGroup(), 2);
    return (told.guild(1).isSameAs(first) && told.guild(2).isSameAs(second)) ||
           (told.guild(1).isSameAs(second) && told.guild(2).isSameAs(first));
}

WarBracket::Match WarBracket::matchAt(int64_t round, int64_t group) const {
    auto match = std::ranges::find_if(matches_, [&](const Match& candidate) {
        return candidate->getRound() == round && candidate->getGroup() == group;
    });
    return match == matches_.end() ? nullptr : *match;
}

WarBracket::Guild WarBracket::guildAt(int64_t round, int64_t group, int64_t side) const {
    auto place = static_cast<size_t>(2 * (group - 1) + side - 1);
    bool isListed = round <= std::ssize(standings_.rounds) && place < standings_.rounds[round - 1].size();
    return isListed ? standings_.rounds[round - 1][place] : Guild{};
}

bool WarBracket::isDecided(int64_t round) const {
    return std::ranges::all_of(
        matches_, [round](const Match& match) { return match->getRound() != round || match->getWinGuildIndex(); });
}

// --- What is asked of it

void WarBracket::askEvery(double seconds, std::function<void()> ask) {
    stopAction(ASKING);
    runAction(act::repeatForever(act::sequence(act::delay(seconds), act::call(std::move(ask)))), ASKING);
}

void WarBracket::askNext() {
    if (asked_ || toAsk_.empty())
        return;
    asked_ = toAsk_.front();
    toAsk_.pop_front();
    askMatch(*asked_, guildAt(asked_->getRound(), asked_->getGroup(), 1));
    afterSilence(*this, [this] {
        asked_ = nullptr;
        askNext();
    });
}

void WarBracket::askAbout(const Match& match) { // and about no other one
    toAsk_.clear();
    if (match != asked_)
        toAsk_.push_back(match);
    askNext();
}

void WarBracket::lookAt(int64_t round, int64_t group) {
    Match match = matchAt(round, group);
    matchWindow_ = openMatch(match);
    matchWindow_->onClose([self = Weak<WarBracket>(this)] {
        if (!self || !self->isRunning())
            return;
        self->askBracket();
        self->askEvery(BRACKET_SECONDS, [self] { self->askBracket(); });
    });
    askAbout(match);
    askEvery(MATCH_SECONDS, [this, match] {
        if (!isOver(match))
            askAbout(match);
    });
}

void WarBracket::setRound(int64_t round) {
    standings_.round = round;
    showTexts();
}

// --- What it shows

void WarBracket::addNames() {
    for (float x : NAME_X)
        for (const auto& row : NAME_Y)
            for (float y : row) {
                names_.push_back(HyperLable::create("", FONT_SMM_SIZE / 2));
                names_.back()->centreLines();
                field_.put(names_.back(), {x, y}, {.anchor = {{0.5F, 0.5F}}, .z = 1});
            }
}

void WarBracket::addFixtures() {
    auto addButton = [this](Vec2 place) {
        auto button =
            LButton::create("ui/guild/lookUpFightInfoBtn_upSkin.png", "ui/guild/lookUpFightInfoBtn_downSkin.png");
        auto round = static_cast<int64_t>(fixtures_.size());
        auto group = static_cast<int64_t>(fixtures_.back().size() + 1);
        button->setTapHandler([this, round, group] { lookAt(round, group); });
        button->setVisible(false);
        field_.put(button, place, {.z = 2});
        return button;
    };
    for (const Round& round : ROUNDS) {
        fixtures_.emplace_back();
        for (int half : {0, 1})
            for (const Row& row : round.rows) {
                Fixture fixture;
                for (int side : {0, 1})
                    fixture.lines[side] =
                        addLine(fixtures_.size(), {round.lineX[half], row.lines[side]}, half == 1, side == 1);
                fixture.lookUp = addButton({round.buttonX[half], row.button});
                fixtures_.back().push_back(fixture);
            }
    }
    fixtures_.emplace_back();
    fixtures_.back().push_back({.lines = {}, .lookUp = addButton(FINAL_BUTTON)});
}

// The golden one lies over a dark one, which shows the way before anybody has gone it.
Ref<engine::Sprite> WarBracket::addLine(size_t round, Vec2 place, bool isRight, bool isSecond) {
    constexpr uint8_t FAINT = 70;
    auto add = [&](int z) {
        auto line = engine::Sprite::create("ui/guild/advancedLine" + std::to_string(round) + "_background.png");
        line->setFlippedX(isRight);
        line->setFlippedY(isSecond);
        field_.put(line, place, {.anchor = {{0, 0}}, .z = z});
        return line;
    };
    auto way = add(0);
    way->setGrey(true);
    way->setOpacity(FAINT);
    return add(1);
}

void WarBracket::showStandings() {
    for (size_t i = 0; i < names_.size(); ++i) {
        Guild guild = guildAt(1, static_cast<int64_t>(i / 2 + 1), static_cast<int64_t>(i % 2 + 1));
        names_[i]->setText(guild.id ? nameOf(guild) : "");
        Size size = names_[i]->contentSize();
        names_[i]->setScale(
            std::min({1.F, NAME.width / std::max(1.F, size.width), NAME.height / std::max(1.F, size.height)}));
    }
    for (int64_t round = 1; round <= std::ssize(fixtures_); ++round)
        for (int64_t group = 1; group <= std::ssize(fixtures_[round - 1]); ++group) {
            Fixture& fixture = fixtures_[round - 1][group - 1];
            fixture.lookUp->setVisible(matchAt(round, group) != nullptr);
            for (int64_t side : {1, 2})
                if (auto& line = fixture.lines[side - 1])
                    line->setVisible(wentThrough(round, group, side));
        }
    showTexts();
}

// Also as long as it still may.
bool WarBracket::wentThrough(int64_t round, int64_t group, int64_t side) const {
    Guild guild = guildAt(round, group, side), other = guildAt(round, group, 3 - side);
    if (round > standings_.shownRounds || !guild.id)
        return false;
    auto isInNextRound = [&](const Guild& one) {
        return round < std::ssize(standings_.rounds) &&
               std::ranges::any_of(standings_.rounds[round], [&](const Guild& next) { return next.isSameAs(one); });
    };
    Match match = matchAt(round, group);
    if (const Guild* winner = match ? match->winner() : nullptr)
        return winner->isSameAs(guild);
    return !other.id || isInNextRound(guild) || !isInNextRound(other);
}

void WarBracket::showTexts() {
    bool namesAnybody = std::ranges::any_of(standings_.rounds, [](const auto& round) {
        return std::ranges::any_of(round, [](const Guild& guild) { return guild.id != 0; });
    });
    roundText_->setText(namesAnybody ? roundText() : "");
    nextRoundText_->setText(namesAnybody ? wrapped(nextRoundText(), TEXT_WIDTH) : "");
}
