#include "client/items/backpack/trainingLayer.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/common/Event.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/itemCell.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/resultText.h"
#include "base/kit/sendAndWait.h"
#include "base/kit/spend.h"
#include "base/kit/tip.h"
#include "base/kit/valueBar.h"
#include "base/lib/libAnimation.h"
#include "base/net/request.h"
#include "base/staticData/configTables.h"
#include "base/staticData/itemTables.h"
#include "base/ui/UiHyperLable.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/backpack/partnerChoice.h"
#include "client/items/backpack/trainingData.h"

using namespace NetPacketID;
using GEnum::EFunctionId::FosterID_5;

namespace {

constexpr float TITLE_Y = 504, HEADS_Y = 466, FIRST_ROW_Y = 428, ROW_STEP = 38;
constexpr float NAME_X = 24, BAR_X = 202, CHANGE_X = 380, ARROW_X = 446;
constexpr float KIND_X = 24, KIND_Y = 308;
constexpr float OPTIONS_TOP = 262, GRADE_STEP = 56, SCROLL_STEP = 50, COLUMNS_X[] = {16, 262}, RING = 36;
constexpr float COLUMN_WIDTH = 246, SCROLL_WIDTH = 480;
constexpr float BUTTONS_Y = 16;
constexpr Vec2 TO_MIDDLE_BUTTON{192, 14}, TO_LEFT_BUTTON{44, 14}, TO_CLOSE_BUTTON{400, 560}; // its arrow's tips
constexpr int64_t SCROLLS = 37;                                                              // their category

struct Grade {
    int64_t vipLevel;
    std::string (*caption)(int64_t price);
    int64_t coins; // the first costs gold instead
};
const Grade GRADES[] = {
    {0, [](int64_t price) { return format(text("TrainingWindow_rdCommonTraing"), price); }, 0},
    {0, [](int64_t price) { return format(text("TrainingWindow_rdReinforcedTraing"), price); }, 2},
    {3, [](int64_t price) { return format(text("TrainingWindow_rdPlatinaTraing"), price); }, 10},
    {5, [](int64_t price) { return format(text("TrainingWindow_rdDiamondTraing"), price); }, 20},
    {6, [](int64_t price) { return format(text("TrainingWindow_rdSupremacyTraing"), price); }, 100},
};
int64_t priceOf(size_t option) {
    int64_t level = playerInfo::getExpLevel();
    return option == 0 ? (level + 10) * level * 2 : GRADES[option].coins;
}
size_t gradesOpen() {
    int64_t vip = playerInfo::getVipInfo().vipLevel;
    return static_cast<size_t>(
        std::ranges::count_if(GRADES, [=](const Grade& grade) { return grade.vipLevel <= vip; }));
}

std::vector<const commonData::GoodTemplate*> scrolls() {
    constexpr size_t OPTIONS = 4;
    std::vector<const commonData::GoodTemplate*> found;
    for (auto& [id, good] : commonData::getGoodDataArr())
        if (good->categoryId == SCROLLS && found.size() < OPTIONS)
            found.push_back(good);
    return found;
}

// These outlive the panel.
size_t lastGrade = 0;
int64_t guideState = 1;
const ForgetsPlayer forgets([] {
    lastGrade = 0;
    guideState = 1;
});

bool isFull(int64_t heroId) { // each of his attributes
    const auto* values = trainingData::of(heroId);
    const int64_t cap = trainingData::capAt(playerInfo::getMainCharacter()[heroId].expLevel);
    return values && std::ranges::all_of(*values, [cap](int64_t value) { return value >= cap; });
}

void askForData() { sendRequest(kTrainingRequestData, u16(1)); }

class Panel : public Node {
  public:
    Panel(Size size, int64_t heroId);
    void show(int64_t heroId);

  private:
    void build();
    void addTitle();
    void addAttributes(const trainingData::Attributes& values);
    void addOptions();
    void addGrades();
    void addScrolls();
    void showOwned();
    Ref<engine::MenuItem> addOption(Node& list, Vec2 place, float width);
    void choose(size_t option);
    void showScrolls(bool shows);

    void showTrainButton();
    void showDecision(); // Save and Discard, in its place
    void showChanges();
    void train();
    void attempt();
    void save();
    void sendSave(int64_t hero);
    void discard();

    void guideOnBuilding();
    void guideToSaving();
    void point(Vec2 place);

    int64_t heroId_;
    bool isFilled_ = false; // the server has told what there is to show
    bool isPending_ = false, isAsked_ = false;
    bool usesScroll_ = false;
    size_t option_ = lastGrade; // of the list that shows
    Ref<Node> changes_[3];
    Ref<LCheckBox> byScroll_;
    Ref<Node> grades_, scrolls_, mark_, buttons_;
    std::vector<Vec2> gradePlaces_, scrollPlaces_;
    std::vector<std::pair<int64_t, Ref<engine::Label>>> owned_; // scrolls, by template
    Weak<Node> pointer_;
};

Weak<Panel> shown;

Panel::Panel(Size size, int64_t heroId)
    : heroId_(heroId) {
    setContentSize(size);
    readWhile(*this, kTrainingRequestData, [this](BuffPacket&) {
        isFilled_ = true;
        build();
    });
    readWhile(*this, kTrainingRequestID, [this](BuffPacket& packet) {
        trainingData::receiveAttempt(packet);
        isAsked_ = false;
        closeTip();
        if (isFilled_ && trainingData::attempt().heroId == heroId_)
            showDecision();
    });
    playerInfo::addEventListener(*this, Event::Event_Items, [this] { showOwned(); });
    readWhile(*this, kTrainingRequestSave, [this](BuffPacket& packet) {
        if (packet.ReadUInt8() != 1)
            return sayRefused();
        showTrainButton(); // it is decided
        askForData();      // with the new values the panel is built again
    });
    readWhile(*this, kTrainingRequestValue, [this](BuffPacket& packet) {
        trainingLayer::receiveNotSaveValue(packet);
        if (isFilled_)
            build();
    });
    askAgainWhile(*this, trainingLayer::SendNotSavedPacket); // the answer to an attempt may be lost
    askWhile(*this, [this] {
        isAsked_ = false;
        askForData();
    });
}

void Panel::show(int64_t heroId) {
    heroId_ = heroId;
    if (isFilled_)
        build();
}

void Panel::build() {
    closeTip();
    removeAllChildren();
    owned_.clear();
    for (auto& cell : changes_)
        cell = nullptr;
    addTitle();
    if (const auto* values = trainingData::of(heroId_))
        addAttributes(*values);
    addOptions();
    showTrainButton();
    guideOnBuilding();
    if (trainingData::attempt().heroId == heroId_)
        showDecision();
}

// --- What the hero has

void Panel::addTitle() {
    int64_t level = playerInfo::getMainCharacter()[heroId_].expLevel;
    auto title = engine::Label::create(partnerName(heroId_) + " " + text("IDS_LEVEL_LABEL") + std::to_string(level),
                                       {.size = FONT_SM_SIZE});
    title->setColor(partnerColor(heroId_));
    put(title, {width() / 2, TITLE_Y});
    auto head = [&](const std::string& words, float x) {
        auto label = engine::Label::create(words, {.size = FONT_SMM_SIZE});
        label->setColor(ccLYELLOW);
        put(label, {x, HEADS_Y});
    };
    head(text("TrainingWindow_labOldAttribute"), BAR_X);
    head(text("TrainingWindow_labNewAttribute"), CHANGE_X);
}

void Panel::addAttributes(const trainingData::Attributes& values) {
    const std::string names[] = {text("IDS_HE_CHENG_LI_LIANG"), text("IDS_HE_CHENG_JUE_JI"),
                                 text("IDS_HE_CHENG_ZHI_LI")};
    const int64_t cap = trainingData::capAt(playerInfo::getMainCharacter()[heroId_].expLevel);
    for (size_t i = 0; i < values.size(); ++i) {
        const float y = FIRST_ROW_Y - ROW_STEP * static_cast<float>(i);
        put(engine::Label::create(names[i], {.size = FONT_SMM_SIZE}), {NAME_X, y}, {.anchor = {{0, 0.5F}}});
        auto bar = ValueBar::create("ui/backpack/3.png", "ui/backpack/4.png");
        bar->show(values[i], cap, std::to_string(values[i]) + "/" + std::to_string(cap));
        put(bar, {BAR_X, y});
        put(engine::Sprite::create("ui/backpack/5.png"), {CHANGE_X, y});
        changes_[i] = Node::create();
        put(changes_[i], {0, y});
    }
}

void Panel::showChanges() {
    const auto& changes = trainingData::attempt().changes;
    for (size_t i = 0; i < changes.size(); ++i) {
        if (!changes_[i])
            return;
        changes_[i]->removeAllChildren();
        const int64_t change = changes[i];
        auto number = engine::Label::create((change > 0 ? "+" : "") + std::to_string(change), {.size = FONT_SMM_SIZE});
        number->setColor(change > 0 ? ccGREEN : change < 0 ? ccRED : ccWHITE);
        changes_[i]->put(number, {CHANGE_X, 0});
        if (change != 0)
            changes_[i]->put(engine::Sprite::create(change > 0 ? "ui/backpack/tipUp.png" : "ui/backpack/tipDown.png"),
                             {ARROW_X, 0});
    }
}

// --- How he is trained

void Panel::addOptions() {
    auto kind = engine::Label::create(text("TrainingWindow_labTraingType"), {.size = FONT_SMM_SIZE});
    kind->setColor(ccLYELLOW);
    put(kind, {KIND_X, KIND_Y}, {.anchor = {{0, 0.5F}}});
    byScroll_ = LCheckBox::create(text("TrainingWindow_usegoods"), "ui/common/checkbox_upSkin.png",
                                  "ui/common/checkbox_selectedSkin.png", FONT_SMM_SIZE);
    byScroll_->setSelected(usesScroll_);
    byScroll_->setTapHandler([this] {
        if (isPending_)
            return byScroll_->setSelected(usesScroll_);
        closeTip();
        showScrolls(byScroll_->isSelected());
        choose(0);
    });
    put(byScroll_, {CHANGE_X, KIND_Y});
    grades_ = Node::create();
    addChild(grades_);
    scrolls_ = Node::create();
    addChild(scrolls_);
    mark_ = engine::Sprite::create("ui/backpack/btnSelect.png");
    addChild(mark_, 1);
    addGrades();
    addScrolls();
    showScrolls(usesScroll_);
    choose(option_);
}

Ref<engine::MenuItem> Panel::addOption(Node& list, Vec2 place, float width) {
    auto& places = &list == grades_.get() ? gradePlaces_ : scrollPlaces_;
    auto option = engine::MenuItem::area({width, RING});
    option->put(engine::Sprite::create("ui/backpack/btnNormal.png"), {RING / 2, RING / 2});
    option->onTap([this, number = places.size()] {
        if (!isPending_)
            choose(number);
    });
    list.put(option, place, {.anchor = {{0, 0.5F}}});
    places.emplace_back(place.x + RING / 2, place.y);
    return option;
}

void Panel::addGrades() {
    gradePlaces_.clear();
    for (size_t i = 0; i < gradesOpen(); ++i) {
        auto option =
            addOption(*grades_, {COLUMNS_X[i % 2], OPTIONS_TOP - GRADE_STEP * static_cast<float>(i / 2)}, COLUMN_WIDTH);
        auto caption = HyperLable::create(GRADES[i].caption(priceOf(i)), 9);
        caption->setScale(std::min(1.0F, (COLUMN_WIDTH - RING - 10) / std::max(1.0F, caption->width())));
        option->put(caption, {RING + 4, (RING - caption->height() * caption->scaleY()) / 2});
    }
}

void Panel::addScrolls() {
    const std::string names[] = {text("TrainingWindow_usegoodsT1"), text("TrainingWindow_usegoodsT2"),
                                 text("TrainingWindow_usegoodsT3"), text("TrainingWindow_usegoodsT4")};
    constexpr float ICON_X = 66, TEXT_X = 98, COUNT_X = 330, ICON_SCALE = 0.8F;
    scrollPlaces_.clear();
    size_t i = 0;
    for (const auto* scroll : scrolls()) {
        auto option =
            addOption(*scrolls_, {COLUMNS_X[0], OPTIONS_TOP - SCROLL_STEP * static_cast<float>(i)}, SCROLL_WIDTH);
        auto icon = engine::MenuItem::ofPictures(iconOf(scroll->iconId));
        icon->setScale(ICON_SCALE);
        icon->onTap([this, scroll, icon = icon.get()] {
            constexpr float WRAP = 180;
            auto tip = Node::create();
            auto what =
                engine::Label::create(scroll->description, {.size = FONT_SMM_SIZE}, {WRAP, 0}, engine::Align::Left);
            auto name =
                engine::Label::create(scroll->goodName, {.size = FONT_SMM_SIZE}, {WRAP, 0}, engine::Align::Left);
            what->setColor(GEnum::CommonColor[5]);
            name->setColor(GEnum::CommonColor[1]);
            tip->setContentSize({WRAP, what->height() + name->height()});
            tip->put(what, {0, 0}, {.anchor = {{0, 0}}});
            tip->put(name, {0, what->height()}, {.anchor = {{0, 0}}});
            openTip(tip,
                    {.point = icon->toScreen().apply({icon->width(), icon->height()}), .isRight = true, .owner = this});
        });
        option->put(icon, {ICON_X, RING / 2}, {.z = 1});
        option->put(engine::Label::create(names[i++], {.size = FONT_SMM_SIZE}), {TEXT_X, RING / 2},
                    {.anchor = {{0, 0.5F}}});
        auto owned = engine::Label::create("", {.size = FONT_SMM_SIZE});
        option->put(owned, {COUNT_X, RING / 2}, {.anchor = {{0, 0.5F}}});
        owned_.emplace_back(scroll->goodId, owned);
    }
    showOwned();
}

void Panel::showOwned() {
    for (auto& [id, label] : owned_) {
        const int64_t count = playerInfo::getRoleGoodsNumByGoodId(id);
        label->setText(text("TrainingWindow_goodsHave") + std::to_string(count));
        label->setColor(GEnum::CommonColor[count > 0 ? 7 : 8]);
    }
}

void Panel::showScrolls(bool shows) {
    usesScroll_ = shows;
    scrolls_->setVisible(shows);
    grades_->setVisible(!shows);
}

void Panel::choose(size_t option) {
    const auto& places = usesScroll_ ? scrollPlaces_ : gradePlaces_;
    mark_->setVisible(!places.empty());
    if (places.empty())
        return;
    option_ = std::min(option, places.size() - 1);
    mark_->setPosition(places[option_]);
}

// --- An attempt

Ref<LButton> wideButton(const std::string& caption) {
    return LButton::create("ui/common/advance_upSkin.png", {.down = "ui/common/advance_downSkin.png",
                                                            .disabled = "ui/common/advance_disabledSkin.png",
                                                            .caption = caption});
}

void Panel::showTrainButton() {
    if (buttons_)
        buttons_->removeFromParent();
    const bool wasPending = std::exchange(isPending_, false);
    isAsked_ = false;
    buttons_ = Node::create();
    addChild(buttons_);
    auto button = wideButton(text("trainingwindowtitle"));
    button->setTapHandler([this] { train(); });
    button->setEnabled(!isFull(heroId_));
    if (wasPending)
        restAfterTap(*button); // Discard lay here
    buttons_->put(button, {(width() - button->width()) / 2, BUTTONS_Y});
}

// Until the server has told what came out of the attempt, there is nothing to decide.
void Panel::showDecision() {
    isPending_ = true;
    buttons_->removeFromParent();
    buttons_ = Node::create();
    addChild(buttons_);
    auto save = wideButton(text("TrainingWindow_butSave")), discard = wideButton(text("TrainingWindow_butCancel"));
    save->setTapHandler([this] { this->save(); });
    discard->setTapHandler([this] { this->discard(); });
    save->setEnabled(!isAsked_);
    discard->setEnabled(!isAsked_);
    const float middle = (width() - discard->width()) / 2;
    buttons_->put(discard, {middle, BUTTONS_Y});
    buttons_->put(save, {middle - save->width() - 20, BUTTONS_Y});
    if (!isAsked_) {
        restAfterTap(*discard); // Train lay here
        showChanges();
    }
    guideToSaving();
}

void Panel::train() {
    if (isAwaited(kTrainingRequestID)) // perhaps for another hero: only the last result is kept
        return;
    const bool isForGold = option_ == 0; // scrolls ask for as much as the grade beside them
    if (!canPay(isForGold ? Purse::Gold : Purse::DragonCoins, priceOf(option_)))
        return;
    if (usesScroll_ && (option_ >= owned_.size() || playerInfo::getRoleGoodsNumByGoodId(owned_[option_].first) < 1))
        return showMessage(text("Common_itemNoEnough"));
    const auto& [hero, changes] = trainingData::attempt(); // on another page, and perhaps dearly paid for
    if (hero == 0 || std::ranges::all_of(changes, [](int64_t change) { return change <= 0; }))
        return attempt();
    showMessage(format(text("TrainingWindow_tipOther"), plain(partnerName(hero))),
                {.owner = this, .confirm = [this] { attempt(); }});
}

void Panel::attempt() {
    if (!usesScroll_)
        lastGrade = option_;
    isAsked_ = true;
    showDecision();
    const auto option = static_cast<int64_t>(option_);
    sendOnce(
        kTrainingRequestID,
        [&] { sendRequest(kTrainingRequestID, u16(heroId_), u8(usesScroll_ ? option + 1 : option), u8(usesScroll_)); },
        Silence::IsToldElsewhere);
    afterSilence(*this, [this] {
        if (!isAsked_)
            return;
        showTrainButton();
        trainingLayer::SendNotSavedPacket(); // only the answer may be lost
    });
}

void Panel::save() {
    const auto changes = trainingData::attempt().changes;
    trainingData::forgetAttempt();
    if (std::ranges::any_of(changes, [](int64_t change) { return change < 0; }))
        return askUnlessOff(text("TrainingWindow_tipbutSaveHandler") + "?", "TrainingWindow_tipbutSaveHandler",
                            {.owner = this,
                             .confirm =
                                 [this, hero = heroId_] { // the pages may still be turning
                                     if (pointer_)
                                         point(TO_CLOSE_BUTTON);
                                     sendSave(hero);
                                 },
                             .cancel = [this] { discard(); }});
    if (isFull(heroId_))
        return showMessage(text("TrainingWindow_tipNoSave") + "!");
    sendSave(heroId_);
}

void Panel::sendSave(int64_t hero) {
    trainingData::forgetAttempt(); // a lost line brings it back while the question is open
    if (sendOnce(kTrainingRequestSave, [hero] { sendRequest(kTrainingRequestSave, u16(hero)); }))
        packReceive::updateCombatVal();
}

void Panel::discard() {
    sendRequest(kTrainingRequestDel, u16(1));
    trainingData::forgetAttempt();
    build();
}

// --- Its guide: to the training button, to saving, and out of the bag

void Panel::point(Vec2 place) {
    auto pointer = libAnimation::createGuideBoult(true);
    pointer->setScaleX(-1);
    put(pointer, place, {.z = 10});
    pointer_ = pointer.get();
}

void Panel::guideOnBuilding() {
    auto opened = newFunction::getNewFunId();
    if (!opened)
        return;
    auto step = newhandGuide::getNewhandValue(FosterID_5);
    if (guideState == 1) {
        const auto* config = commonData::getGuideConfigInfo(*opened);
        if (config && config->value == playerInfo::getNormalInstance() && step == 2) {
            point(TO_MIDDLE_BUTTON);
            newhandGuide::setNewhandTab(FosterID_5, 3);
        }
        guideState = 2;
    } else if (guideState == 3) {
        if (step == 4) {
            point(TO_CLOSE_BUTTON);
            newhandGuide::setNewhandTab(FosterID_5, 5);
        }
        guideState = 0;
    }
}

void Panel::guideToSaving() {
    if (guideState != 2 || !pointer_)
        return;
    if (newhandGuide::getNewhandValue(FosterID_5) == 3) {
        point(TO_LEFT_BUTTON);
        newhandGuide::setNewhandTab(FosterID_5, 4);
    }
    guideState = 3;
}

} // namespace

namespace trainingLayer {

void pushLayer(Node& parent, int64_t heroId) {
    popLayer();
    auto panel = engine::make<Panel>(parent.contentSize(), heroId);
    shown = panel.get();
    parent.addChild(panel, 1);
}

void popLayer() {
    closeTip();
    if (shown)
        shown->removeFromParent();
}

void refreshNode(int64_t heroId) {
    if (shown)
        shown->show(heroId);
}

int64_t getGuideState() { return guideState; }

void SendNotSavedPacket() { sendRequest(kTrainingRequestValue, u16(1)); }
void receiveNotSaveValue(BuffPacket& packet) { trainingData::receiveAttempt(packet); }

} // namespace trainingLayer
