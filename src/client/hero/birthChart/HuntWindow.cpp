#include "client/hero/birthChart/HuntWindow.h"

#include "base/UiFrame/LSelectBox.h"
#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/UtilityFunction.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/resultText.h"
#include "base/kit/sendAndWait.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/sendOnce.h"
#include "base/staticData/configTables.h"
#include "base/staticData/itemTables.h"
#include "client/hero/birthChart/birthChartScene.h"
#include "client/hero/birthChart/horoscopeGuide.h"
#include "client/hero/birthChart/horoscopeRequests.h"
#include "client/hero/birthChart/huntScene.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/hero/birthChart/packetScene.h"

using namespace NetPacketID;
using namespace horoscopeData;

namespace {

constexpr size_t FIELD_CELLS = 20;
constexpr float MARGIN = 24, HEAD_Y = 596, ENVOYS_Y = 432, FIELD_Y = 122, BUTTONS_Y = 46;
constexpr float RIGHT_X = 748, RIGHT_WIDTH = 220;
constexpr int NEXT_HUNT = 4102; // of those that follow by themselves
constexpr int JUST_ASKED = 4104;

// What the player has chosen holds until another one logs in.
bool composes = false;
const ForgetsPlayer forgets([] { composes = false; });

bool mayAutomate() { // else it says why not
    constexpr int64_t LEVEL = 50;
    bool may =
        playerInfo::getExpLevel() >= LEVEL ||
        commonData::getGuideConfigData(GEnum::EFunctionId::AutomaticStarID_48_VIP5, playerInfo::getVipInfo().vipLevel);
    if (!may)
        showMessage(text("AstrologyWindow_lowVipLevel"));
    return may;
}

int64_t bagCount() { return static_cast<int64_t>(of(BAG).size()); }

int64_t qualityOf(int64_t templateId) {
    const auto* kind = commonData::getHoroscopeById(templateId);
    return kind ? kind->mv2_quanlity : 0;
}

} // namespace

HuntWindow::HuntWindow()
    : LBaseDlg("ui/birthChart/bgAstro.png") {
    Node& panel = bgSprite();
    envoys_ = engine::make<EnvoyRow>(
        panel.width() - 2 * MARGIN,
        EnvoyRow::Look{.onHunt = [this](int64_t envoy) { askEnvoy(envoy); }, .onCall = [this] { callBishop(); }});
    panel.put(envoys_, {MARGIN, ENVOYS_Y});
    cells_ = engine::make<HuntField>([this](const Hunted& hunted) { onTap(hunted); });
    panel.put(cells_, {MARGIN, FIELD_Y});
    addHead();
    addPurse();
    addFieldButtons();
    addComposing();
    readAnswers();
    ControlHelper::addPopFunc(*this, huntScene::popScene);
    if (horoscopeGuide::pass(0, 1))
        horoscopeGuide::pointAt(envoys_->button(1));
}

// --- What it consists of

void HuntWindow::addHead() {
    Node& panel = bgSprite();
    back_ = LButton::create("ui/common/btnClose_upSkin.png", "ui/common/btnClose_downSkin.png");
    back_->setTapHandler([] {
        if (horoscopeGuide::isAt(9))
            horoscopeGuide::end();
        huntScene::popScene();
    });
    panel.put(back_, {panel.width() - back_->width() + 4, panel.height() - back_->height() + 4}, {.z = 2});
    addButton(text("FragmentsItem_butRecharge"), {panel.width() - back_->width() - 166, HEAD_Y},
              birthChartScene::pushScene);
}

void HuntWindow::addPurse() {
    constexpr float ICON = 34, STEP = 165, GAP = 8, Y = HEAD_Y + 27;
    auto follow = [&](const char* icon, float x, const char* event, auto read) {
        auto picture = engine::Sprite::create(icon);
        picture->setScale(ICON / picture->height());
        bgSprite().put(picture, {x, Y}, {.anchor = {{0, 0.5F}}});
        auto amount = engine::Label::create(read(), {.size = FONT_SMM_SIZE});
        bgSprite().put(amount, {x + ICON + GAP, Y}, {.anchor = {{0, 0.5F}}});
        // Some events come before the value is stored.
        playerInfo::addEventListener(*amount, event, [amount = amount.get(), read] {
            amount->delay(0, [amount, read] { amount->setText(read()); });
        });
    };
    follow("ui/common/longBi.png", MARGIN + 10, Event::Event_LongBi,
           [] { return UtilityFunction::numFormat(playerInfo::getLongBi()); });
    follow("ui/common/jinBi.png", MARGIN + 10 + STEP, Event::Event_JinBi,
           [] { return UtilityFunction::numFormat(playerInfo::getCopperCoin()); });
    follow("ui/common/fragment.png", MARGIN + 10 + 2 * STEP, FRAGMENTS,
           [] { return std::to_string(playerInfo::getpFragmentNum()); });
}

Ref<LButton> HuntWindow::addButton(const std::string& caption, Vec2 place, std::function<void()> onTap) {
    auto button = LButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png",
                                  "ui/common/invite_disabledSkin.png", caption);
    button->setTapHandler(std::move(onTap));
    bgSprite().put(button, place);
    return button;
}

void HuntWindow::addFieldButtons() {
    constexpr float STEP = 232;
    float x = MARGIN + 38;
    automatic_ = addButton(text("StartAstrologyView_butAuto"), {x, BUTTONS_Y}, [this] { huntByItself(); });
    pickAll_ = addButton(text("StartAstrologyView_butPickAll"), {x + STEP, BUTTONS_Y}, [this] {
        if (horoscopeGuide::pass(3, 4))
            horoscopeGuide::pointAt(*bag_);
        pickAll();
    });
    sellAll_ = addButton(text("StartAstrologyView_butSellAll"), {x + 2 * STEP, BUTTONS_Y}, [this] { sellAll(); });
    bag_ = addButton(text("StartAstrologyView_butBag"), {RIGHT_X + 30, BUTTONS_Y}, [this] { onBag(); });
}

void HuntWindow::addComposing() {
    constexpr float TOP = 322, LINE = 46;
    constexpr int LOWEST = 3; // quality that can be chosen
    float middle = RIGHT_X + RIGHT_WIDTH / 2;
    composes_ = LCheckBox::create(text("StartAstrologyView_cbCompoundUnderViolet2"));
    composes_->setFontSize(FONT_NINE_SIZE);
    composes_->setSelected(composes);
    composes_->setTapHandler([this] { toggleComposing(); });
    bgSprite().put(composes_, {middle, TOP});
    auto quality = LSelectBox::create({text("StartAstrologyView_color", LOWEST), text("StartAstrologyView_color", 4)},
                                      [this](int row) { composeBelow_ = LOWEST + row - 1; });
    quality->setColors({GEnum::QualityColor[LOWEST], GEnum::QualityColor[LOWEST + 1]});
    bgSprite().put(quality, {middle - quality->width() / 2 - 20, TOP - 2 * LINE + 8}, {.z = 1});
    putLine(bgSprite(), text("StartAstrologyView_cbCompoundUnderViolet3"), {middle, TOP - 2 * LINE - 20}, RIGHT_WIDTH,
            FONT_NINE_SIZE);
}

void HuntWindow::readAnswers() {
    readWhile(*this, kUpdateNpc, [this](BuffPacket& packet) { receiveField(packet); });
    readWhile(*this, kHuntOnce, [this](BuffPacket& packet) { receiveHunted(packet); });
    readWhile(*this, kCallEnvoy, [this](BuffPacket& packet) {
        applyEnvoys(packet.ReadUInt8());
        if (!envoys_->isThere(EnvoyRow::BISHOP)) // whom he has called
            sayRefused();
    });
    playerInfo::addEventListener(*this, CHANGED, [this](const EventData& data) { onChange(data.as<Change>()); });
    askWhile(*this, [] {
        horoscopeRequests::list(BAG);
        horoscopeRequests::field();
    });
}

// --- Hunting

void HuntWindow::askEnvoy(int64_t envoy) {
    constexpr double QUICKLY = 2;
    if (awaited_ > 0 && (isAutomatic_ || hasAction(JUST_ASKED))) // a quick double tap pays once
        return;
    stopAction(NEXT_HUNT); // the answer to this one goes on
    stopAction(JUST_ASKED);
    runAction(act::delay(QUICKLY), JUST_ASKED);
    restAfterTap(envoys_->button(envoy)); // the answer may come between the two
    if (envoy > 1)
        envoys_->waitFor(envoy);
    hunt(envoy);
}

void HuntWindow::hunt(int64_t envoy) {
    if (horoscopeGuide::pass(1, 2))
        libAnimation::boultRemove();
    if (FunctionConfig::getRemainCount(GEnum::EFunctionConfig::FreeXingXiang) < 1) {
        const auto* row = recordOf(commonData::getHoroNpc(), envoy);
        bool isFull = field_.size() >= FIELD_CELLS, isPoor = row && row->mv2_gold > playerInfo::getCopperCoin();
        if (isFull || isPoor) {
            stopHunting();
            if (composes)
                pickAll();
            if (!isFull)
                showMessage(text("AstrologyWindow_noMoney"));
            else if (!composes || (field_.size() >= FIELD_CELLS && !isBagFull())) // of a full bag pickAll() has told
                showMessage(text("StartAstrologyViewMediator_StartAstrologyRoomFull"));
            return;
        }
    }
    ++awaited_;
    horoscopeRequests::hunt(envoy);
    afterSilence(*this, [this] {
        if (awaited_ > 0) // lost; the field says how it stands
            horoscopeRequests::field();
    });
}

// It comes when the window opens, and in place of a hunt that the server refuses.
void HuntWindow::receiveField(BuffPacket& packet) {
    int64_t mask = packet.ReadUInt8();
    std::vector<Hunted> field;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        packet.ReadUInt8();
        int64_t id = packet.ReadUInt32();
        field.push_back({id, packet.ReadUInt32()});
    }
    field_ = std::move(field);
    const bool isRefused = std::exchange(awaited_, 0) > 0;
    stopHunting();
    refresh();
    applyEnvoys(mask);
    if (isRefused && field_.size() >= FIELD_CELLS) // while hunts are free
        showMessage(text("StartAstrologyViewMediator_StartAstrologyRoomFull"));
}

void HuntWindow::receiveHunted(BuffPacket& packet) {
    int64_t mask = packet.ReadUInt8(), id = packet.ReadUInt32();
    field_.push_back({id, packet.ReadUInt32()});
    awaited_ = std::max<int64_t>(awaited_ - 1, 0);
    int64_t newEnvoy = 0;
    for (int64_t envoy = EnvoyRow::LAST; envoy > 0; --envoy)
        if (!envoys_->isThere(envoy) && (mask >> (envoy - 1) & 1) == 1)
            newEnvoy = envoy;
    expected_ = bagCount() + 1;
    refresh();
    announce(field_.back(), newEnvoy);
    applyEnvoys(mask);
}

void HuntWindow::announce(const Hunted& hunted, int64_t newEnvoy) {
    constexpr float RISES = 30, Y = 400;
    const auto* kind = commonData::getHoroscopeById(hunted.templateId);
    const auto* envoy = recordOf(commonData::getHoroNpc(), newEnvoy);
    std::string name = kind ? kind->mv2_name : "";
    std::string words = envoy ? format(text("StartAstrologyViewMediator_npcItemFlowTip2"), name, envoy->mv2_name)
                              : format(text("StartAstrologyViewMediator_npcItemFlowTip1"), name);
    auto label = engine::Label::create(words, {.size = FONT_SM_SIZE, .outline = ccBLACK});
    label->setColor(ccGREEN);
    if (announced_)
        announced_->removeFromParent();
    announced_ = label;
    bgSprite().put(label, {MARGIN + cells_->width() / 2, Y}, {.z = 3});
    label->runAction(act::sequence(act::moveBy(1, {0, RISES}), act::remove()));
}

void HuntWindow::applyEnvoys(int64_t mask) {
    constexpr double PAUSE = 0.1;
    envoys_->apply(mask);
    if (envoys_->isThere(EnvoyRow::LAST))
        stopHunting();
    if (!isAutomatic_)
        return;
    sellAll();
    if (awaited_ > 0) // the bishop was called meanwhile: the hunt's own answer goes on
        return;
    stopAction(NEXT_HUNT);
    runAction(act::sequence(act::delay(PAUSE), act::call([this] { hunt(envoys_->highest()); })), NEXT_HUNT);
}

void HuntWindow::huntByItself() {
    if (!mayAutomate())
        return;
    automatic_->setEnabled(false);
    isAutomatic_ = true;
    composes = composes_->isSelected();
    if (!hasAction(JUST_ASKED)) // an older hunt was refused without a word
        awaited_ = 0;
    askEnvoy(envoys_->isEnabled(EnvoyRow::LAST) ? EnvoyRow::LAST : 1);
}

void HuntWindow::stopHunting() {
    isAutomatic_ = false;
    stopAction(NEXT_HUNT);
    automatic_->setEnabled(true);
}

void HuntWindow::callBishop() {
    constexpr int64_t PRICE = 200;
    if (isAwaited(kCallEnvoy) || wasJustAnswered(kCallEnvoy)) // he needn't be paid twice
        return;
    auto call = [this] {
        if (!envoys_->isThere(EnvoyRow::BISHOP)) // he may have come behind the question
            horoscopeRequests::callBishop();
    };
    if (playerInfo::getLongBi() < PRICE)
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
    else
        askUnlessOff(text("AstrologyCallBishop"), "AstrologyCallBishop", {.owner = this, .confirm = call});
}

// --- The field

// It stays in the field until the server has taken it from there.
void HuntWindow::onTap(const Hunted& hunted) {
    if (hunted.templateId == FADED) {
        horoscopeRequests::sell({hunted.id});
        cells_->sell(hunted.id);
    } else if (hunted.templateId == SHARD || !isBagFull()) {
        horoscopeRequests::pick({hunted.id});
        cells_->flyTo(hunted.id, *bag_);
    } else {
        showMessage(text("StartAstrologyViewMediator_AstrologyPackFull"));
    }
}

// The best first, as long as the bag has room.
void HuntWindow::pickAll() {
    auto best = field_;
    std::stable_sort(best.begin(), best.end(),
                     [](auto& a, auto& b) { return qualityOf(a.templateId) > qualityOf(b.templateId); });
    std::vector<int64_t> shards, others;
    for (const Hunted& hunted : best) {
        if (hunted.templateId == SHARD) {
            shards.push_back(hunted.id);
        } else if (hunted.templateId != FADED && expected_ < BAG_CELLS) {
            others.push_back(hunted.id);
            expected_ = bagCount() + static_cast<int64_t>(others.size());
        } else {
            continue;
        }
        std::erase_if(field_, [&](auto& each) { return each.id == hunted.id; });
        cells_->flyTo(hunted.id, *bag_);
    }
    horoscopeRequests::pick(shards);
    horoscopeRequests::pick(others);
    if (others.empty() && isBagFull())
        showMessage(text("StartAstrologyViewMediator_AstrologyPackFull"));
    refresh();
}

void HuntWindow::sellAll() {
    std::vector<int64_t> faded;
    for (const Hunted& hunted : field_)
        if (hunted.templateId == FADED)
            faded.push_back(hunted.id);
    if (faded.empty())
        return;
    std::erase_if(field_, [](auto& hunted) { return hunted.templateId == FADED; });
    for (int64_t id : faded)
        cells_->sell(id);
    horoscopeRequests::sell(faded);
    refresh();
}

void HuntWindow::refresh() {
    constexpr size_t CROWDED = 18;
    cells_->show(field_);
    envoys_->setCrowded(field_.size() > CROWDED);
    auto faded = std::count_if(field_.begin(), field_.end(), [](auto& each) { return each.templateId == FADED; });
    sellAll_->setEnabled(faded > 0);
    pickAll_->setEnabled(faded < static_cast<int64_t>(field_.size()) && expected_ < BAG_CELLS);
    auto isWearable = [](const Hunted& each) { return each.templateId != FADED && each.templateId != SHARD; };
    if (!field_.empty() && horoscopeGuide::isAt(2))
        horoscopeGuide::pointAt(envoys_->button(1));
    if (pickAll_->isEnabled() && std::ranges::any_of(field_, isWearable) && horoscopeGuide::pass(2, 3))
        horoscopeGuide::pointAt(*pickAll_, horoscopeGuide::From::Below);
}

// --- The bag

void HuntWindow::onBag() {
    if (isAutomatic_) {
        showMessage(text("StartAstrologyVieW_tip"));
        return;
    }
    if (horoscopeGuide::pass(4, 5))
        libAnimation::boultRemove();
    packetScene::pushScene();
}

void HuntWindow::onChange(const Change& change) {
    if (change.owner == FIELD)
        std::erase_if(field_, [&](const Hunted& hunted) {
            return std::find(change.ids.begin(), change.ids.end(), hunted.id) != change.ids.end();
        });
    if (change.owner == BAG) {
        expected_ = bagCount();
        if (change.kind == Change::Listed)
            composed_.clear();
        if (change.kind == Change::Added && composes && !packetScene::isOpen())
            compose();
    }
    refresh();
}

// The best of the weak ones takes in the others.
void HuntWindow::compose() {
    struct Candidate {
        const HoroscopeRecord* record;
        const commonData::Horoscope* kind;
    };
    std::vector<Candidate> weak;
    for (auto& [pos, record] : of(BAG)) {
        const auto* kind = commonData::getHoroscopeById(record.templateId);
        if (kind && kind->mv2_id != NEBULA && kind->mv2_quanlity < composeBelow_ && kind->mv2_lvl < FULL_LEVEL &&
            !composed_.contains(record.id) && !birthChartScene::isBought(record))
            weak.push_back({&record, kind});
    }
    if (weak.size() < 2)
        return;
    auto rank = [](const Candidate& each) { return std::pair(each.kind->mv2_quanlity, each.kind->mv2_lvl); };
    auto best = std::max_element(weak.begin(), weak.end(), [&](auto& a, auto& b) { return rank(a) < rank(b); });
    const HoroscopeRecord target = *best->record;
    weak.erase(best);
    std::vector<int64_t> sources;
    for (const Candidate& each : weak)
        sources.push_back(each.record->id);
    composed_.insert(sources.begin(), sources.end());
    horoscopeRequests::merge({.target = target, .sources = sources, .mode = horoscopeRequests::Merge::Automatic});
}

void HuntWindow::toggleComposing() {
    if (packetScene::isOpen() || !mayAutomate()) {
        composes_->setSelected(composes);
        return;
    }
    composes = composes_->isSelected();
    if (composes)
        showMessage(text("StartAstrologyView_cbCompoundUnderViolet"));
}
