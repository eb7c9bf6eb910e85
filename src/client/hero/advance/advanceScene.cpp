#include "client/hero/advance/advanceScene.h"

#include "base/UiFrame/LButton.h"
#include "base/common/colors.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/net/sendOnce.h"
#include "base/staticData/growthTables.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/hero/advance/packetIds.h"
#include "client/items/backpack/partnerChoice.h"
#include "client/items/backpack/roleLayer.h"

namespace {

constexpr Size WINDOW{830, 600}, BOX{230, 210};
constexpr float TITLE_Y = 562, CAPTION_Y = 512, BOX_Y = 386, LEFT_X = 235, RIGHT_X = 595;
constexpr float CHANGE_Y = 258, HEADING_Y = 206, OPTIONS_Y = 156, OPTION_X[] = {190, 480};
constexpr float PRICE_Y = 108, START_Y = 34;
constexpr float PORTRAIT_Y = 120;
constexpr int64_t BATTLEGROUND = 1102;

int64_t advancing = 0;

const commonData::Advance* stepOf(int64_t partner) { // none: he has come all the way
    return commonData::getAdvanceInfo(playerInfo::getMainCharacter()[partner].advancedLevel + 1);
}

std::string priceOf(const commonData::Advance& step) {
    return format(text("Advance_tip3"), step.expendPoint, step.desc, step.hpValue, playerInfo::getEnterPoint());
}

float windowScale() { return std::min(winSize.width / 992, winSize.height / 666); }

std::vector<int64_t> possibleSupporters() {
    auto partners = playerInfo::characterSort();
    std::erase(partners, advancing);
    return partners;
}

void showResult(FightResultDlg& dialog, const FightScene::Outcome& outcome, int64_t level) {
    if (!outcome.isWon())
        return dialog.showLose(text("Advance_FightFail"));
    const auto* honour = commonData::getAdvanceInfo(level);
    dialog.showWinPvp(honour ? format(text("Advance_FightSuccess"), honour->hpValue, honour->desc) : "");
}

class Challenge : public ModalWindow {
  public:
    Challenge();
    void closeAll();

  private:
    Ref<Node> addBox(float x, const std::string& caption);
    static void showIn(Node& box, int64_t partner);
    void addPositions();
    void choosePosition(size_t option);
    void chooseSupporter();
    void start();

    Ref<Node> supporterBox_;
    int64_t supporter_ = 0; // none
    size_t position_ = 0;   // of the two
    Ref<engine::Sprite> radios_[2];
    Weak<ModalWindow> choice_;
};

Weak<Challenge> shown;

Challenge::Challenge()
    : ModalWindow({.size = WINDOW, .scale = windowScale()}) {
    panel().put(engine::Sprite::create("ui/advance/startAdvance_title.png"), {WINDOW.width / 2, TITLE_Y});
    showIn(*addBox(LEFT_X, text("Advance_label3")), advancing);
    supporterBox_ = addBox(RIGHT_X, text("Advance_label4"));
    panel().put(engine::Sprite::create("ui/common/arrow.png"), {WINDOW.width / 2, BOX_Y});
    if (auto others = possibleSupporters(); !others.empty()) {
        supporter_ = others.front();
        showIn(*supporterBox_, supporter_);
    }
    auto change = engine::Label::create(text("Advance_label5"), {.size = FONT_SMM_SIZE});
    change->setColor(ccGRAY);
    auto changing = engine::MenuItem::ofLabel(change);
    changing->setTouchGrowth({20, 10});
    changing->onTap([this] { chooseSupporter(); });
    panel().put(changing, {RIGHT_X, CHANGE_Y});
    addPositions();
    if (const auto* step = stepOf(advancing))
        putLine(panel(), priceOf(*step), {WINDOW.width / 2, PRICE_Y}, WINDOW.width - 60, FONT_SMM_SIZE);

    auto button = LButton::create("ui/common/common_upSkin.png",
                                  {.down = "ui/common/common_downSkin.png", .caption = text("Advance_StartAdvance")});
    button->setTapHandler([this] { start(); });
    panel().put(button, {(WINDOW.width - button->width()) / 2, START_Y});
    ControlHelper::addPopFunc(*this, advanceScene::popScene);
}

Ref<Node> Challenge::addBox(float x, const std::string& caption) {
    auto label = engine::Label::create(caption, {.size = FONT_SM_SIZE});
    label->setColor(ccLYELLOW);
    panel().put(label, {x, CAPTION_Y});
    panel().put(engine::NineSlice::create("ui/common/sudoku1.png", {20, 20, 56, 56}, BOX), {x, BOX_Y});
    auto content = Node::create();
    panel().put(content, {x, BOX_Y - BOX.height / 2});
    return content;
}

void Challenge::showIn(Node& box, int64_t partner) {
    box.removeAllChildren();
    const PartnerRecord& record = playerInfo::getMainCharacter()[partner];
    box.put(partnerPortrait(partner, partnerName(partner) + " " + text("LV_LEVEL1") + std::to_string(record.expLevel)),
            {0, PORTRAIT_Y});
}

void Challenge::addPositions() {
    auto heading = engine::Label::create(text("Advance_label"), {.size = FONT_SM_SIZE});
    heading->setColor(ccLYELLOW);
    panel().put(heading, {WINDOW.width / 2, HEADING_Y});
    const std::string names[] = {text("Advance_label1"), text("Advance_label2")};
    for (size_t i = 0; i < std::size(names); ++i) {
        constexpr float RADIO = 36, GAP = 10;
        radios_[i] = engine::Sprite::create("ui/instance/radio_normalSkin.png");
        auto name = engine::Label::create(names[i], {.size = FONT_SM_SIZE});
        name->setColor(GEnum::CommonColor[1]);
        auto option = engine::MenuItem::area({RADIO + GAP + name->width(), RADIO + GAP});
        option->put(radios_[i], {RADIO / 2, option->height() / 2});
        option->put(name, {RADIO + GAP, option->height() / 2}, {.anchor = {{0, 0.5F}}});
        option->onTap([this, i] { choosePosition(i); });
        panel().put(option, {OPTION_X[i], OPTIONS_Y}, {.anchor = {{0, 0.5F}}});
    }
    choosePosition(0);
}

void Challenge::choosePosition(size_t option) {
    position_ = option;
    for (size_t i = 0; i < std::size(radios_); ++i)
        radios_[i]->setTexture(i == option ? "ui/instance/radio_selectedSkin.png" : "ui/instance/radio_normalSkin.png");
}

void Challenge::chooseSupporter() {
    constexpr float ROW = 54, AROUND = 90;
    auto others = possibleSupporters();
    choice_ = choosePartner({.title = "ui/advance/title1.png",
                             .row = "ui/advance/selectedCase_upSkin.png",
                             .pressedRow = "",
                             .rowHeight = ROW,
                             .size = {460, ROW * static_cast<float>(others.size() + 1) + AROUND},
                             .scale = windowScale()},
                            others,
                            [this](int64_t partner) {
                                supporter_ = partner;
                                showIn(*supporterBox_, partner);
                            })
                  .get();
}

void Challenge::closeAll() {
    if (choice_)
        choice_->close();
    close();
}

void Challenge::start() {
    const int64_t partner = advancing, supporter = supporter_, isFirst = position_ == 0;
    const int64_t next = playerInfo::getMainCharacter()[partner].advancedLevel + 1; // the server may tell it late
    closeAll();
    roleLayer::popScene();
    advanceScene::sendAdvancePacket(isFirst, partner, supporter);
    FightScene::pushScene({}, BATTLEGROUND);
    FightScene::setResultDlgCallBack(
        [next](FightResultDlg& dialog, const FightScene::Outcome& outcome) { showResult(dialog, outcome, next); });
}

// Some steps are won in a battle, the others only paid for.
const Hears wanted(playerInfo::events(), roleLayer::Event_Advance, [](const EventData& data) {
    const int64_t partner = data.number();
    const auto* step = stepOf(partner);
    if (step && step->isWar > 0) {
        advancing = partner;
        advanceScene::pushScene();
    } else if (step && !isAwaited(NetPacketID::kUpdateAdvanceAttriID)) { // else the price is about to change
        showMessage(priceOf(*step), {.confirm = [partner] {
                        sendOnce(NetPacketID::kUpdateAdvanceAttriID,
                                 [=] { advanceScene::sendAdvancePacket(1, partner, 1); });
                    }});
    }
});

} // namespace

namespace advanceScene {

void pushScene() {
    popScene();
    shown = openWindow<Challenge>().get();
}

void popScene() {
    if (shown)
        shown->closeAll();
}

void sendAdvancePacket(int64_t position, int64_t partner, int64_t support) {
    sendRequest(NetPacketID::kAdvanceID, u8(position), u32(partner), u32(support));
}

} // namespace advanceScene
