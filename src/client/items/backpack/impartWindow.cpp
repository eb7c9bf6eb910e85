#include "client/items/backpack/impartWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/FunctionConfig.h"
#include "base/common/UtilityFunction.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/resultText.h"
#include "base/kit/spend.h"
#include "base/net/request.h"
#include "base/staticData/growthTables.h"
#include "client/items/backpack/impartPreview.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/backpack/partnerChoice.h"

using namespace NetPacketID;

namespace {

constexpr Size WINDOW{950, 600}, INNER{904, 463}, BOX{428, 398};
constexpr float TITLE_Y = 566, INNER_Y = 80, BOX_Y = 112, ARROW_Y = 311, BUTTONS_Y = 20, BUTTON_GAP = 60;
constexpr float HEAD_X = 130, HEAD_Y = 306, ROLE_X = 316, FROM_Y = 378;
constexpr Size TABLE{412, 168}, HINT_AREA{300, 360};
constexpr float TABLE_Y = 42, HONOUR_Y = 22;
constexpr Color3 TOTALS{255, 201, 57}, FROM{212, 19, 4};

enum Kind : int64_t { Normal = 0, Perfect = 1 };

class ImpartWindow : public ModalWindow {
  public:
    explicit ImpartWindow(int64_t source);

  private:
    Ref<Node> addBox(float x);
    void addButtons();
    void addInvitation();
    void chooseTarget();
    void selectPartner(int64_t target);
    void ask(Kind kind);

    int64_t source_;
    int64_t target_ = 0; // none
    Ref<Node> right_, invitation_;
};

Weak<ImpartWindow> shown;

// --- What a box shows of a partner

void addTable(Node& box, const impartPreview::Growth& growth) {
    auto table = engine::NineSlice::create("ui/impart/partnerInfoTable_background.png", {20, 20, 580, 140}, TABLE);
    box.put(table, {(BOX.width - TABLE.width) / 2, TABLE_Y}, {.anchor = {{0, 0}}});
    constexpr float FIRST_COLUMN = 116, MARGIN = 10, ROWS = 4;
    const float column = (TABLE.width - FIRST_COLUMN - MARGIN) / 4, row = (TABLE.height - 2 * MARGIN) / ROWS;
    auto write = [&](size_t line, size_t place, const std::string& words, Color3 color) {
        auto label = engine::Label::create(words, {.size = FONT_SMM_SIZE});
        const float room = place == 0 ? FIRST_COLUMN : column;
        label->setColor(color);
        label->setScale(std::min(1.0F, (room - 6) / std::max(1.0F, label->width())));
        const float x = place == 0 ? MARGIN + FIRST_COLUMN / 2
                                   : FIRST_COLUMN + MARGIN / 2 + column * (static_cast<float>(place) - 0.5F);
        table->put(label, {x, TABLE.height - MARGIN - row * (static_cast<float>(line) + 0.5F)});
    };
    const std::string heads[] = {text("IMPART_FOUNDATION"), text("IMPART_TRAINING"), text("IMPART_POTION"),
                                 text("IMPART_TOTAL")};
    const std::string names[] = {text("IMPART_FORCE"), text("TIP_IDS_JI_NENG"), text("IMPART_SPELL")};
    for (size_t i = 0; i < std::size(heads); ++i)
        write(0, i + 1, heads[i], ccLYELLOW);
    for (size_t i = 0; i < std::size(names); ++i) {
        write(i + 1, 0, names[i], ccLYELLOW);
        write(i + 1, 1, std::to_string(growth.foundation[i]), ccWHITE);
        write(i + 1, 2, std::to_string(growth.training[i]), ccWHITE);
        write(i + 1, 3, std::to_string(growth.potions[i]), ccWHITE);
        write(i + 1, 4, std::to_string(growth.total[i]), TOTALS);
    }
}

void addPartner(Node& box, int64_t id, const std::string& role, const impartPreview::Growth& growth) {
    box.put(partnerPortrait(id, partnerName(id) + " LV " + std::to_string(growth.level)), {HEAD_X, HEAD_Y});
    auto label = engine::Label::create(role, {.size = FONT_SM_SIZE});
    label->setColor(ccLYELLOW);
    box.put(label, {ROLE_X, HEAD_Y});
    addTable(box, growth);
    if (const auto* honour = commonData::getAdvanceInfo(growth.advancedLevel)) {
        auto title = engine::Label::create(honour->desc, {.size = FONT_SMM_SIZE});
        title->setColor(GEnum::colorOf(GEnum::QualityColor, honour->color));
        box.put(title, {BOX.width / 2, HONOUR_Y});
    }
}

// --- The window

ImpartWindow::ImpartWindow(int64_t source)
    : ModalWindow({.size = WINDOW,
                   .closeImage = "ui/common/smallClose_downSkip.png",
                   .scale = std::min({FSS(0.9F), winSize.width / WINDOW.width, winSize.height / WINDOW.height})})
    , source_(source) {
    constexpr float TOUCHES = 100;
    UiButton& close = *closeButton();
    close.setTouchArea({(close.width() - TOUCHES) / 2, (close.height() - TOUCHES) / 2, TOUCHES, TOUCHES});
    panel().put(engine::Sprite::create("ui/impart/impartWindowTitle_background.png"), {WINDOW.width / 2, TITLE_Y});
    const float innerX = (WINDOW.width - INNER.width) / 2;
    panel().put(engine::NineSlice::create("ui/common/sudoku2.png", {30, 30, 172, 203}, INNER), {innerX, INNER_Y},
                {.anchor = {{0, 0}}});
    auto left = addBox(innerX);
    right_ = addBox(innerX + INNER.width - BOX.width);
    auto arrow = engine::Sprite::create("ui/common/arrow.png");
    arrow->setScaleX(-1);
    panel().put(arrow, {WINDOW.width / 2, ARROW_Y});

    addPartner(*left, source, text("IMPART_SOURCE"), impartPreview::of(source));
    if (int64_t from = playerInfo::getMainCharacter()[source].inheritPartner) {
        auto line = engine::Label::create(format(text("Impart_ImpartFrom"), partnerName(from)),
                                          {.size = FONT_SMM_SIZE, .outline = ccBLACK});
        line->setColor(FROM);
        left->put(line, {BOX.width / 2, FROM_Y});
    }
    addInvitation();
    addButtons();
}

Ref<Node> ImpartWindow::addBox(float x) {
    auto box = engine::NineSlice::create("ui/common/sudoku1.png", {20, 20, 56, 56}, BOX);
    panel().put(box, {x, BOX_Y}, {.anchor = {{0, 0}}});
    return box;
}

void ImpartWindow::addInvitation() {
    invitation_ = Node::create();
    right_->addChild(invitation_);
    invitation_->put(engine::Sprite::create("ui/impart/emptyAvatar_background.png"), {HEAD_X, HEAD_Y});
    auto add = [&](const std::string& words, Vec2 place, float size, Color3 color) {
        auto label = engine::Label::create(words, {.size = size}, {BOX.width - 40, 0}, engine::Align::Center);
        label->setColor(color);
        invitation_->put(label, place);
    };
    add(text("IMPART_TARGET"), {ROLE_X, HEAD_Y}, FONT_SM_SIZE, ccLYELLOW);
    add(text("IMPART_SELECT_IMPART_TARGET_MSG"), {BOX.width / 2, 130}, FONT_SMM_SIZE, ccWHITE);
    auto area = engine::MenuItem::area(HINT_AREA);
    area->onTap([this] { chooseTarget(); });
    invitation_->put(area, {BOX.width / 2, BOX.height / 2});
}

void ImpartWindow::chooseTarget() {
    std::vector<int64_t> candidates;
    for (auto& [id, partner] : playerInfo::getMainCharacter())
        if (id != source_ && partner.isInGroup && !partner.isMain && partner.inheritPartner == 0)
            candidates.push_back(id);
    choosePartner({.title = "ui/impart/selectPartnerTitle_background.png"}, candidates,
                  [this](int64_t id) { selectPartner(id); });
}

void ImpartWindow::selectPartner(int64_t target) {
    target_ = target;
    invitation_->removeFromParent();
    addPartner(*right_, target, text("IMPART_TARGET"), impartPreview::after(source_, target));
}

void ImpartWindow::addButtons() {
    std::vector<Ref<LButton>> row;
    auto add = [&](const std::string& caption, Kind kind) {
        row.push_back(LButton::create("ui/common/redBtn0.png", {.down = "ui/common/redBtn1.png", .caption = caption}));
        row.back()->setTapHandler([this, kind] { ask(kind); });
    };
    add(text("IMPART_START_IMPART"), Normal);
    const int64_t vip = playerInfo::getVipInfo().vipLevel;
    if (commonData::getGuideConfigData(GEnum::EFunctionId::PerfectInheritID_65_VIP5, vip))
        add(text("IMPART_PERFECT_IMPART"), Perfect);
    const float step = row[0]->width() + BUTTON_GAP, count = static_cast<float>(row.size());
    float x = (WINDOW.width - count * step + BUTTON_GAP) / 2;
    for (auto& button : row) {
        panel().put(button, {x, BUTTONS_Y});
        x += step;
    }
}

// --- The price

int64_t priceOf(Kind kind, int64_t level) {
    using namespace GEnum::ESystemPrice;
    const int band = level <= 60 ? 0 : level <= 80 ? 1 : 2;
    constexpr int64_t GOLD[] = {10000, 30000, 60000};
    constexpr int64_t COINS[] = {ImpartVIPCost_Less60, ImpartVIPCost_Less80, ImpartVIPCost_More80};
    return kind == Normal ? GOLD[band] : FunctionConfig::getFunctionCost(COINS[band], 0);
}

void sayImparted() {
    showMessage(text("Impart_Success"), {.confirm = impartWindow::closeImpartWindow, .onlyOk = true});
}

void sendImpartPacket(Node& window, int64_t target, int64_t source, Kind kind) {
    askServer(
        window, PID_IMPART_ID, [=] { sendRequest(PID_IMPART_ID, u16(target), u16(source), u8(kind)); },
        [](BuffPacket& packet) {
            if (packet.ReadUInt8() != 1)
                return sayRefused();
            sayImparted();
        });
}

void ImpartWindow::ask(Kind kind) {
    if (playerInfo::getMainCharacter()[source_].receviePartner != 0) // the answer was lost with the connection
        return sayImparted();
    if (target_ == 0)
        return showMessage(text("IMPART_PLEASE_SELECT_IMPART_TARGET_MSG"));
    if (!impartPreview::isWorthwhile(source_, target_, kind == Perfect)) // each teaches and learns only once
        return showMessage(text("Impart_NoGain"));
    const int64_t price = priceOf(kind, playerInfo::getMainCharacter()[source_].expLevel);
    spend({.owner = this,
           .question = format(kind == Normal ? text("Impart_SpendGold") : text("Impart_SpendDragonGold"),
                              UtilityFunction::numFormat(price)),
           .purse = kind == Normal ? Purse::Gold : Purse::DragonCoins,
           .price = price,
           .answer = PID_IMPART_ID,
           .send = [this, kind] { sendImpartPacket(*this, target_, source_, kind); }});
}

} // namespace

namespace impartWindow {

void showImpartWindow(int64_t sourceId) {
    askServer(
        kTrainingRequestData, [] { sendRequest(kTrainingRequestData, u16(1)); },
        [sourceId](BuffPacket&) { shown = openWindow<ImpartWindow>(sourceId).get(); });
}

void closeImpartWindow() {
    if (shown)
        shown->close();
}

} // namespace impartWindow
