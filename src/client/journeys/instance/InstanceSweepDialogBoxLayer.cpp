#include "client/journeys/instance/InstanceSweepDialogBoxLayer.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/journeys/instance/instanceEntry.h"
#include "client/journeys/instance/sweepTargets.h"
#include "client/journeys/instance/sweepWindow.h"

namespace {

int64_t affordableRounds() {
    return (playerInfo::getActonPoint() + playerInfo::getExtActionPoint()) / INSTANCE_STAMINA;
}
void sayNoStamina() { AP_NotEnoughWindow(text("Common_tipTiLiNoEnough")); }

class Sweep : public SweepWindow {
  public:
    explicit Sweep(const instanceData::InstanceRecord& instance);

  protected:
    bool isReady() override;
    void begin() override;
    void showSweeping(bool sweeping) override;
    int64_t nextInstance() override { return instance_.instanceID; }
    void listFight(const Fight& fight) override;
    Loot readLoot(BuffPacket& packet) override;
    void endRound() override;
    bool isOver() const override { return mode_ == Mode::Rounds && remaining_ <= 0; }

  private:
    enum class Mode { UntilExhausted, Rounds };

    void addOptions();
    void addProgress();
    void addTargets();
    void choose(Mode mode);
    void setRounds(int64_t rounds);
    void changeRounds(int64_t by);
    int64_t roundsChosen() const { return mode_ == Mode::Rounds ? rounds_ : affordableRounds(); }
    void showCost();
    void showRemaining() { remainingLabel_->setText(std::to_string(remaining_)); }

    const instanceData::InstanceRecord& instance_;
    const SweepTargets targets_;
    Mode mode_ = Mode::UntilExhausted;
    int64_t rounds_ = 1;
    int64_t roundsListed_ = 0, remaining_ = 0, battles_ = 0;

    Ref<Node> options_, progress_;
    Ref<UiButton> radios_[2];
    Ref<engine::Label> roundsLabel_, cost_;
    Ref<engine::BitmapLabel> remainingLabel_;
};

// --- Building

Sweep::Sweep(const instanceData::InstanceRecord& instance)
    : instance_(instance)
    , targets_(sweepTargetsOf(instance)) {
    addOptions();
    addProgress();
    addTargets();
    int64_t asked = roundsAskedByQuest(targets_), affordable = affordableRounds();
    constexpr int64_t SHOWN_AT_MOST = 6;
    choose(asked > 0 ? Mode::Rounds : Mode::UntilExhausted);
    setRounds(std::clamp<int64_t>(affordable, 1, asked > 0 ? asked : SHOWN_AT_MOST));
}

void Sweep::addOptions() {
    options_ = Node::create();
    right().addChild(options_);
    const char* captions[] = {"SWEEP_CONSUMES_THE_REST_ACITON_POINT", "ClearOutWindow_txtLuenShu"};
    for (int i = 0; i < 2; ++i) {
        const float y = i == 0 ? 480 : 430;
        radios_[i] = UiButton::create("ui/instance/radio_normalSkin.png", "ui/instance/radio_selectedSkin.png",
                                      "ui/instance/radio_selectedSkin.png");
        radios_[i]->setTapHandler([this, i] { choose(i == 0 ? Mode::UntilExhausted : Mode::Rounds); });
        options_->put(radios_[i], {20, y});
        const auto& caption = options_->put(engine::Label::create(text(captions[i]), {.size = TEXT_SIZE}), {66, y + 18},
                                            {.anchor = {{0, 0.5F}}});
        radios_[i]->setTouchArea({0, 0, 46 + caption.width(), radios_[i]->height()});
    }
    auto addStep = [this](const char* picture, float x, int64_t by) {
        auto button = UiButton::create(picture);
        button->setTapHandler([this, by] { changeRounds(by); });
        options_->put(button, {x, 428});
    };
    addStep("ui/gem/reduce_upSkin.png", 205, -1);
    addStep("ui/gem/add_upSkin.png", 345, 1);
    options_->put(engine::Sprite::create("ui/instance/sweepRoundEdit.png"), {295, 448});
    roundsLabel_ = engine::Label::create("", {.size = TEXT_SIZE});
    roundsLabel_->setColor(ccBLACK);
    options_->put(roundsLabel_, {295, 448}, {.z = 1});
    cost_ = engine::Label::create("", {.size = TEXT_SIZE});
    cost_->setColor(HEADING);
    options_->put(cost_, {66, 400}, {.anchor = {{0, 0.5F}}});
    playerInfo::addEventListener(*cost_, Event::Event_TILi, [this] { showCost(); });
}

void Sweep::addProgress() {
    progress_ = Node::create();
    progress_->setVisible(false);
    right().addChild(progress_);
    progress_->put(engine::Label::create(text("SWEEP_REMAIN_ROUND") + ":", {.size = 24}), {200, 450},
                   {.anchor = {{1, 0.5F}}});
    remainingLabel_ = engine::BitmapLabel::create("0", "ui/font/sweet.fnt");
    progress_->put(remainingLabel_, {215, 450}, {.anchor = {{0, 0.5F}}});
}

void Sweep::addTargets() {
    constexpr float ROW = 30;
    addTargetsHeading(355);
    float y = 320;
    for (const auto& [id, target] : targets_) {
        std::string line = format("%s, %s %d *%d", target.name, text("IDS_LEVEL"), target.level, target.number);
        right().put(engine::Label::create(line, {.size = TEXT_SIZE}), {207, y}).setColor(TEXT);
        y -= ROW;
    }
}

// --- Options

void Sweep::choose(Mode mode) {
    mode_ = mode;
    radios_[0]->setEnabled(mode != Mode::UntilExhausted); // the disabled look is the chosen one
    radios_[1]->setEnabled(mode != Mode::Rounds);
    showCost();
}

void Sweep::setRounds(int64_t rounds) {
    rounds_ = rounds;
    roundsLabel_->setText(std::to_string(rounds));
    showCost();
}

void Sweep::showCost() {
    cost_->setText(format("%s %d", text("SWEEP_ACTION_POINT_COST"), roundsChosen() * INSTANCE_STAMINA));
}

void Sweep::changeRounds(int64_t by) {
    choose(Mode::Rounds);
    if (by > 0 && INSTANCE_STAMINA * (rounds_ + by) > playerInfo::getActonPoint())
        sayNoStamina();
    else
        setRounds(std::max<int64_t>(1, rounds_ + by));
}

// --- Sweeping

bool Sweep::isReady() {
    const int64_t affordable = affordableRounds();
    const bool ready = affordable > 0 && (mode_ == Mode::UntilExhausted || rounds_ <= affordable);
    if (!ready)
        sayNoStamina();
    return ready;
}

void Sweep::begin() {
    roundsListed_ = battles_ = 0;
    remaining_ = roundsChosen();
    showRemaining();
}

void Sweep::showSweeping(bool sweeping) {
    options_->setVisible(!sweeping);
    progress_->setVisible(sweeping);
    showCost(); // a sweep leaves less to spend
}

void Sweep::listFight(const Fight& fight) {
    if (battles_++ == 0)
        say(format(text("ClearOut_sweepTime"), ++roundsListed_), HEADING);
    say(format(text("ClearOut_sweepBattle"), battles_), ccGREEN);
    sayLineup();
    sayExperience(fight.exp, fight.expBonus);
    say(text("ClearOut_wuPin") + (fight.items.empty() ? text("IDS_NONE") : ""));
    for (auto [id, count] : fight.items)
        say(format("%s*%d%s", itemName(id), count, soldMark()));
}

SweepWindow::Loot Sweep::readLoot(BuffPacket& packet) {
    Loot loot;
    loot.copper = packet.ReadUInt32();
    loot.dragonCoins = packet.ReadUInt32();
    loot.items = {packet.ReadUInt32()};
    loot.copperBonus = packet.ReadUInt8();
    return loot;
}

void Sweep::endRound() {
    battles_ = 0;
    --remaining_;
    showRemaining();
}

} // namespace

void InstanceSweepDialogBoxLayer::showSweepDialog(int64_t instanceId) {
    if (const instanceData::InstanceRecord* instance = instanceData::getInstanceInfo(instanceId))
        openWindow<Sweep>(*instance);
}
