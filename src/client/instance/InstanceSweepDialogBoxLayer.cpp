#include "client/instance/InstanceSweepDialogBoxLayer.h"

#include "base/UiFrame/LCheckBox.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/readWhile.h"
#include "base/net/NetPacketID.h"
#include "client/instance/CopySceneRequestHandler.h"
#include "client/instance/instanceEntry.h"
#include "client/instance/sweepTargets.h"

namespace {

constexpr float LIST_WIDTH = 490, TEXT_SIZE = 20;
constexpr Color3 HEADING = ccLYELLOW, TEXT = ccRYELLOW;

// What the server tells of a round, in any order.
struct Summary {
    int64_t exp = 0, insight = 0, expBonus = 0;
};
struct Loot {
    int64_t copper = 0, dragonCoins = 0, item = 0, copperBonus = 0;
};

std::string nameOf(int64_t itemId) {
    const auto* item = commonData::getGoodInfo(itemId);
    if (!item)
        item = commonData::getEquimentInfo(itemId);
    return item ? item->goodName : "";
}

std::string lineupNames() {
    std::string names;
    for (const std::string& name : instanceData::getFighters())
        names += (names.empty() ? "" : text("SWEEP_PAUSE_MARK")) + name;
    return names;
}

int64_t freeCells() {
    return playerInfo::getRoleGoodCapacity() - static_cast<int64_t>(playerInfo::getRoleGoodList().size());
}
int64_t affordableRounds() {
    return (playerInfo::getActonPoint() + playerInfo::getExtActionPoint()) / INSTANCE_STAMINA;
}
void sayNoStamina() { AP_NotEnoughWindow(text("Common_tipTiLiNoEnough")); }

class Sweep : public ModalWindow {
  public:
    explicit Sweep(const instanceData::InstanceRecord& instance);

  private:
    enum class Mode { UntilExhausted, Rounds };

    // --- Building
    Ref<Node> addPanel(float x, float width);
    void addOptions(Node& panel);
    void addTargets(Node& panel);
    void choose(Mode mode);
    void setRounds(int64_t rounds);
    void changeRounds(int64_t by);

    // --- Sweeping
    void toggle();
    void start(int64_t rounds);
    void stop();
    void askRound();
    void finishRound();
    void showRemaining();
    void tryToClose();

    // --- What comes in
    void receiveFightResult(BuffPacket& packet);
    void receiveSettlement(BuffPacket& packet);
    void receiveChest(BuffPacket& packet);
    void say(const std::string& line, Color3 color = TEXT);
    void sayExperience(int64_t exp, int64_t bonus);
    std::string soldMark() const { return sells_->isSelected() ? text("SWEEP_SOLD") : ""; }

    const instanceData::InstanceRecord& instance_;
    const SweepTargets targets_;
    const std::string names_ = lineupNames();
    Mode mode_ = Mode::UntilExhausted;
    int64_t rounds_ = 1;

    bool sweeping_ = false;
    bool roundUnderWay_ = false; // also one that was asked for before the player stopped
    int64_t roundsListed_ = 0, remaining_ = 0, battles_ = 0;
    std::optional<Summary> summary_;
    std::optional<Loot> loot_;

    Ref<Node> tips_, options_, progress_;
    Ref<native::ZQList> results_;
    Ref<UiButton> radios_[2], start_;
    Ref<engine::Label> roundsLabel_, cost_;
    Ref<engine::BitmapLabel> remainingLabel_;
    Ref<LCheckBox> sells_;
};

// --- Building

Sweep::Sweep(const instanceData::InstanceRecord& instance)
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}, .isCounted = true})
    , instance_(instance)
    , targets_(sweepTargetsOf(instance)) {
    const float top = panel().height() - 46;
    panel().put(engine::Sprite::create("ui/common/sweepDialogTitle_background.png"), {panel().width() / 2, top});
    panel().put(engine::Sprite::create("ui/instance/sweepDialog_titleName.png"), {panel().width() / 2, top});
    closeButton()->setTapHandler([this] { tryToClose(); });

    auto left = addPanel(25, 520);
    tips_ = Node::create();
    left->addChild(tips_);
    tips_->put(engine::Label::create(text("SWEEP_TIP"), {.size = 24}), {260, 495}).setColor(HEADING);
    tips_->put(
        engine::Label::create(text("ClearOutWindow_txtTips"), {.size = TEXT_SIZE}, {470, 0}, engine::Align::Left),
        {25, 465}, {.anchor = {{0, 1}}});

    auto right = addPanel(552, 415);
    addOptions(*right);
    addTargets(*right);

    int64_t asked = roundsAskedByQuest(targets_), affordable = affordableRounds();
    constexpr int64_t SHOWN_AT_MOST = 6;
    choose(asked > 0 ? Mode::Rounds : Mode::UntilExhausted);
    setRounds(std::min(asked > 0 ? asked : SHOWN_AT_MOST, affordable));

    readWhile(*this, NetPacketID::kFightResultID, [this](BuffPacket& packet) { receiveFightResult(packet); });
    readWhile(*this, NetPacketID::kInstanceSettlement, [this](BuffPacket& packet) { receiveSettlement(packet); });
    readWhile(*this, NetPacketID::kOpenCopyChestID, [this](BuffPacket& packet) { receiveChest(packet); });

    // Quests see a sweep as a part of the city.
    engine::Scene* scene = engine::runningScene();
    onClose([scene = Weak<engine::Scene>(scene), tag = scene->tag()] {
        if (scene)
            scene->setTag(tag);
    });
    scene->setTag(GEnum::EScene::eSweep);
}

Ref<Node> Sweep::addPanel(float x, float width) {
    auto created = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, {width, 538});
    panel().put(created, {x, 24}, {.anchor = {{0, 0}}});
    return created;
}

void Sweep::addOptions(Node& panel) {
    options_ = Node::create();
    panel.addChild(options_);
    const char* captions[] = {"SWEEP_CONSUMES_THE_REST_ACITON_POINT", "ClearOutWindow_txtLuenShu"};
    for (int i = 0; i < 2; ++i) {
        const float y = i == 0 ? 480 : 430;
        radios_[i] = UiButton::create("ui/instance/radio_normalSkin.png", "ui/instance/radio_selectedSkin.png",
                                      "ui/instance/radio_selectedSkin.png");
        radios_[i]->setTapHandler([this, i] { choose(i == 0 ? Mode::UntilExhausted : Mode::Rounds); });
        options_->put(radios_[i], {20, y});
        options_->put(engine::Label::create(text(captions[i]), {.size = TEXT_SIZE}), {66, y + 18},
                      {.anchor = {{0, 0.5F}}});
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

    progress_ = Node::create();
    progress_->setVisible(false);
    panel.addChild(progress_);
    progress_->put(engine::Label::create(text("SWEEP_REMAIN_ROUND") + ":", {.size = 24}), {200, 450},
                   {.anchor = {{1, 0.5F}}});
    remainingLabel_ = engine::BitmapLabel::create("0", "ui/font/sweet.fnt");
    progress_->put(remainingLabel_, {215, 450}, {.anchor = {{0, 0.5F}}});
}

void Sweep::addTargets(Node& panel) {
    constexpr float ROW = 30;
    panel.put(engine::Label::create(text("ClearOutHero_SaoDangDuiXiang"), {.size = 22}), {207, 355}).setColor(HEADING);
    float y = 320;
    for (const auto& [id, target] : targets_) {
        std::string line = format("%s, %s %d *%d", target.name, text("IDS_LEVEL"), target.level, target.number);
        panel.put(engine::Label::create(line, {.size = TEXT_SIZE}), {207, y}).setColor(TEXT);
        y -= ROW;
    }

    sells_ = LCheckBox::create(text("SWEEP_AUTO_SELL_LOOTS_PICKET_IN_THE_INSTANCE"), "ui/common/checkbox_upSkin.png",
                               "ui/common/checkbox_selectedSkin.png", TEXT_SIZE);
    sells_->setSelected(false);
    panel.put(sells_, {207, 120});
    start_ = UiButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png",
                              "ui/common/invite_disabledSkin.png", text("ClearOutWindow_butStartSweep"));
    start_->setTapHandler([this] { toggle(); });
    panel.put(start_, {(415 - start_->width()) / 2, 25});
}

// --- Options

void Sweep::choose(Mode mode) {
    mode_ = mode;
    radios_[0]->setEnabled(mode != Mode::UntilExhausted); // the disabled look is the chosen one
    radios_[1]->setEnabled(mode != Mode::Rounds);
}

void Sweep::setRounds(int64_t rounds) {
    rounds_ = rounds;
    roundsLabel_->setText(std::to_string(rounds));
    cost_->setText(format("%s %d", text("SWEEP_ACTION_POINT_COST"), rounds * INSTANCE_STAMINA));
}

void Sweep::changeRounds(int64_t by) {
    choose(Mode::Rounds);
    if (by > 0 && INSTANCE_STAMINA * (rounds_ + by) > playerInfo::getActonPoint())
        sayNoStamina();
    else
        setRounds(std::max<int64_t>(1, rounds_ + by));
}

// --- Sweeping

void Sweep::toggle() {
    if (sweeping_) {
        stop();
        return;
    }
    const int64_t affordable = affordableRounds(), rounds = mode_ == Mode::Rounds ? rounds_ : affordable;
    if (affordable == 0 || affordable < rounds) {
        sayNoStamina();
        return;
    }
    constexpr int64_t FEW_CELLS = 3;
    if (sells_->isSelected() || freeCells() > FEW_CELLS)
        start(rounds);
    else if (freeCells() <= 0)
        showMessage(text("SWEEP_BACKPACK_IS_FULL_UNABLE_TO_START_SWEEP"));
    else
        showMessage(text("ClearOut_BeiBaoKongJianBuDuo"),
                    {.owner = this, .confirm = [this, rounds] { start(rounds); }});
}

void Sweep::start(int64_t rounds) {
    sweeping_ = true;
    roundsListed_ = battles_ = 0;
    remaining_ = rounds;
    tips_->setVisible(false);
    Node& left = *tips_->parent();
    if (results_)
        results_->removeFromParent();
    results_ = native::ZQList::create({520, 490});
    left.put(results_, {15, 24}, {.anchor = {{0, 0}}});
    showRemaining();
    options_->setVisible(false);
    progress_->setVisible(true);
    sells_->setTouchEnabled(false);
    start_->setString(text("ClearOutWindow_butStopSweep"));
    askRound();
}

void Sweep::stop() {
    sweeping_ = false;
    options_->setVisible(true);
    progress_->setVisible(false);
    sells_->setTouchEnabled(true);
    start_->setString(text("ClearOutWindow_butStartSweep"));
    start_->setEnabled(!roundUnderWay_); // its answers would be counted for the next sweep
}

void Sweep::askRound() {
    roundUnderWay_ = true;
    CopySceneRequestHandler::SendSweepCopyPacket(instance_.instanceID, sells_->isSelected());
}

void Sweep::showRemaining() { remainingLabel_->setText(std::to_string(remaining_)); }

void Sweep::tryToClose() {
    if (sweeping_)
        showMessage(text("ClearOut_inBattle"));
    else
        close();
}

// --- What comes in

void Sweep::say(const std::string& line, Color3 color) {
    auto label = engine::Label::create(line, {.size = TEXT_SIZE}, {LIST_WIDTH, 0}, engine::Align::Left);
    label->setColor(color);
    results_->addChild(label);
}

void Sweep::sayExperience(int64_t exp, int64_t bonus) {
    std::string line = text("ClearOutWindow_jinYan") + std::to_string(exp);
    if (bonus > 0)
        line += " " + format(text("BattleCaculationWin_labExpAddition"), bonus);
    say(line);
}

void Sweep::receiveFightResult(BuffPacket& packet) {
    int64_t exp = packet.ReadUInt32();
    packet.ReadUInt32(); // soul
    std::map<int64_t, int64_t> items;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t id = packet.ReadUInt32();
        items[id] += packet.ReadUInt8();
    }
    int64_t bonus = packet.ReadUInt8();
    if (!results_)
        return;
    if (battles_++ == 0)
        say(format(text("ClearOut_sweepTime"), ++roundsListed_), HEADING);
    say(format(text("ClearOut_sweepBattle"), battles_), ccGREEN);
    say(names_);
    sayExperience(exp, bonus);
    if (items.empty())
        say(text("ClearOut_wuPin") + text("IDS_NONE"));
    else
        say(text("ClearOut_wuPin"));
    for (auto [id, count] : items)
        say(format("%s*%d%s", nameOf(id), count, soldMark()));
}

void Sweep::receiveSettlement(BuffPacket& packet) {
    Summary summary;
    summary.exp = packet.ReadUInt32();
    packet.ReadUInt32(); // soul
    summary.insight = packet.ReadUInt32();
    for (int i = 0; i < 3; ++i)
        packet.ReadUInt8(); // marks and stars
    summary.expBonus = packet.ReadUInt8();
    summary_ = summary;
    finishRound();
}

void Sweep::receiveChest(BuffPacket& packet) {
    Loot loot;
    loot.copper = packet.ReadUInt32();
    loot.dragonCoins = packet.ReadUInt32();
    loot.item = packet.ReadUInt32();
    loot.copperBonus = packet.ReadUInt8();
    loot_ = loot;
    finishRound();
}

void Sweep::finishRound() {
    if (!summary_ || !loot_ || !roundUnderWay_)
        return;
    say(text("ClearOut_fuBenPinJiaJianLi"), HEADING);
    say(names_);
    sayExperience(summary_->exp, summary_->expBonus);
    say(text("ClearOut_fuBenJianLi"), HEADING);
    std::string points;
    if (summary_->insight > 0)
        points += format("%s%d  ", text("ClearOutWindow_Andergo"), summary_->insight);
    if (loot_->dragonCoins > 0)
        points += format("%s%d", text("SWEEP_LONGBI_PLUS"), loot_->dragonCoins);
    if (!points.empty())
        say(points);
    if (loot_->copper > 0)
        say(format("%s%d", text("SWEEP_GOLD_PLUS"), loot_->copper) +
            (loot_->copperBonus > 0 ? " " + format(text("PickUpRewardItem_labAddition"), loot_->copperBonus) : ""));
    if (std::string item = nameOf(loot_->item); !item.empty())
        say(text("ClearOut_wuPin") + item + soldMark());

    summary_.reset();
    loot_.reset();
    roundUnderWay_ = false;
    battles_ = 0;
    --remaining_;
    showRemaining();
    start_->setEnabled(true);
    if (!sweeping_)
        return;
    if (mode_ == Mode::Rounds && remaining_ <= 0) {
        stop();
    } else if (playerInfo::getActonPoint() < INSTANCE_STAMINA) {
        stop();
        sayNoStamina();
    } else if (!sells_->isSelected() && freeCells() <= 0) {
        stop();
        showMessage(text("SWEEP_BACKPACK_IS_FULL_UNABLE_TO_START_SWEEP"));
    } else {
        askRound();
    }
}

} // namespace

void InstanceSweepDialogBoxLayer::showSweepDialog(int64_t instanceId) {
    if (const instanceData::InstanceRecord* instance = instanceData::getInstanceInfo(instanceId))
        openWindow<Sweep>(*instance);
}
