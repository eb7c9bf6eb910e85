#include "client/contests/abattoir/abattoirScene.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/dottedList.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/staticData/challengeTables.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/contests/abattoir/AbattoirRequestHandler.h"
#include "client/contests/abattoir/abattoirData.h"
#include "client/contests/abattoir/abattoirSweep.h"
#include "client/contests/abattoir/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "client/items/backpack/windowHead.h"

using commonData::ColosseumStage;

namespace {

constexpr int64_t GROUND = 1102;
constexpr Size FRAME{940, 530}, CELL{450, 205};
constexpr float GAP = 10;
constexpr Size PAGE{2 * CELL.width + GAP, 2 * CELL.height + GAP};

class StageWindow : public LBaseDlg {
  public:
    StageWindow();

  private:
    void addHead();
    void addButtons();
    void showGuild();
    void refresh();
    void fill(size_t page);

    static constexpr size_t STAGES = 4; // on a page
    struct Page {
        Ref<Node> ground = Node::create();
        std::vector<const ColosseumStage*> stages;
        bool isSeen = false; // before that its frames are empty
    };
    std::vector<Page> pages_;
    Ref<Node> frame_ = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, FRAME);
    Ref<DottedList> list_ = DottedList::create(PAGE, PAGE);
    Ref<LButton> sweep_, reset_; // none where the player has not got the function
    engine::Label* guild_ = nullptr;
};

Weak<StageWindow> window;

// --- What the taps do

std::string rewardText() {
    const auto& reward = abattoirData::getRewardTab();
    return reward ? format(text("ABATTOIR_win"), reward->exp, reward->shengWang, reward->rongYu) : "";
}

void fight(int64_t stageId) {
    abattoirData::forgetReward(); // that of an earlier fight is not this one's
    AbattoirRequestHandler::SendFightPacket(stageId, AbattoirRequestHandler::WithBattle);
    FightScene::pushScene({}, GROUND);
    FightScene::setResultDlgCallBack(
        [](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
            outcome.isWon() ? dialog.showWinPvp(rewardText()) : dialog.showLose();
        },
        [] { return abattoirData::getRewardTab().has_value(); });
}

void reset() {
    const int64_t price = abattoirData::getResetPrice();
    if (canPay(Purse::DragonCoins, price))
        spend({.question = format(text("ABATTOIR_reset_tip"), price),
               .price = price,
               .answer = NetPacketID::kAbattoirFightOverID,
               .send = [] {
                   if (!abattoirData::getResetStatus()) // since midnight, behind the question
                       return;
                   abattoirData::awaitReset();
                   askServer(NetPacketID::kAbattoirFightOverID, AbattoirRequestHandler::SendRefreshPacket);
               }});
}

void sweep() {
    abattoirScene::popScene();
    abattoirSweep::pushScene();
}

Ref<LButton> tealButton(const std::string& caption) {
    constexpr const char* UP = "ui/common/common_upSkin.png";
    return LButton::create(UP, {.down = "ui/common/common_downSkin.png", .caption = caption, .greyDisabled = true});
}

// --- A stage

constexpr float PICTURE_X = 88, WORDS = 170, MARGIN = 16, TITLE_Y = 166, LINE_Y = 104;

void addLines(Node& cell, const std::string& title, const std::string& line, Color3 color) {
    constexpr float ROOM = CELL.width - WORDS - MARGIN;
    putLine(cell, title, {WORDS, TITLE_Y}, ROOM, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});
    putLine(cell, line, {WORDS, LINE_Y}, ROOM, FONT_SMM_SIZE, color, {0, 0.5F});
}

Ref<Node> stageCell(const ColosseumStage& stage, bool isSeen) {
    auto cell = engine::NineSlice::create("ui/common/sudoku1.png", {30, 30, 36, 36}, CELL);
    if (!isSeen)
        return cell;
    if (playerInfo::getExpLevel() < stage.lvl) {
        for (const char* part : {"ui/instance/butInstance_disabledSkin.png", "ui/henchman/lock.png"})
            cell->put(engine::Sprite::create(part), {PICTURE_X, CELL.height / 2});
        addLines(*cell, text("ABATTOIR_challenger") + text("ABATTOIR_question"),
                 format(text("ABATTOIR_unlock"), stage.lvl), ccGRAY);
        return cell;
    }
    cell->put(engine::Sprite::create("instanceIco/" + std::to_string(stage.bossImage) + ".png"),
              {PICTURE_X, CELL.height / 2});
    addLines(*cell, text("ABATTOIR_challenger") + stage.name,
             format(text("ABATTOIR_reward"), stage.shengWang, stage.rongYu), ccRYELLOW);
    const bool isDone = abattoirData::getFightOverTab().contains(stage.id);
    auto challenge = tealButton(isDone ? text("ABATTOIR_challenger_success") : text("DragonLair_Challenge"));
    challenge->setEnabled(abattoirData::isOpen(stage.id));
    challenge->setTapHandler([id = stage.id] { fight(id); });
    cell->put(challenge, {CELL.width - MARGIN - challenge->width(), MARGIN});
    return cell;
}

// --- The window

StageWindow::StageWindow()
    : LBaseDlg("ui/common/bg2.png") {
    constexpr float FRAME_Y = 28, LIST_Y = FRAME.height - PAGE.height - 14;
    addHead();
    bgSprite().put(frame_, {(bgSprite().width() - FRAME.width) / 2, FRAME_Y}, {.anchor = {{0, 0}}});
    for (const auto& [id, stage] : commonData::getColosseumAllData()) {
        if (pages_.empty() || pages_.back().stages.size() == STAGES)
            list_->add(pages_.emplace_back().ground);
        pages_.back().stages.push_back(stage);
    }
    list_->onPage([this](int page) {
        if (pages_.empty())
            return;
        pages_[page - 1].isSeen = true;
        fill(page - 1);
    });
    list_->reload();
    frame_->put(list_, {(FRAME.width - PAGE.width) / 2, LIST_Y});
    addButtons();
    refresh();
    playerInfo::addEventListener(*this, Event::Event_Special_Helper, [this] { refresh(); });
    playerInfo::addEventListener(*this, Event::Event_ExpLevel, [this] { refresh(); });
    playerInfo::addEventListener(*this, std::to_string(GEnum::EFunctionConfig::ColosseumReset), [this] { refresh(); });
    playerGuildInfo::events().addEventListener(*this, Event::Event_PlayerGuildInfo, [this] { showGuild(); });
    askWhile(*this, playerGuildInfo::requestPlayerGuildInfo);
}

void StageWindow::addHead() {
    constexpr float TITLE_Y = 622;
    auto plate = engine::Sprite::create("ui/common/sweepDialogTitle_background.png");
    plate->put(engine::Sprite::create("ui/abattoir/abattoirTitle.png"), {plate->width() / 2, plate->height() / 2});
    bgSprite().put(plate, {bgSprite().width() / 2, TITLE_Y});
    addCloseButton(bgSprite(), abattoirScene::popScene);
    guild_ = &putLine(bgSprite(), "", {30, TITLE_Y}, 1, FONT_SMM_SIZE, ccGREEN, {0, 0.5F});
}

void StageWindow::addButtons() {
    constexpr float Y = 14;
    auto add = [&](int64_t function, const std::string& caption, void (*onTap)()) -> Ref<LButton> {
        if (!newFunction::judgePlayerFunction(function))
            return nullptr;
        auto button = tealButton(caption);
        button->setTapHandler(onTap);
        return button;
    };
    sweep_ = add(GEnum::EFunctionId::AbattoirMopUpID_78_VIP3, text("Instance_ClearOut"), sweep);
    reset_ = add(GEnum::EFunctionId::AbattoirResetID_77_VIP3, text("Common_reset"), reset);
    if (sweep_)
        frame_->put(sweep_, {(FRAME.width - PAGE.width) / 2, Y});
    if (reset_)
        frame_->put(reset_, {(FRAME.width + PAGE.width) / 2 - reset_->width(), Y});
}

void StageWindow::showGuild() {
    constexpr float ROOM = 250;
    setLine(*guild_, playerGuildInfo::hasGuild() ? text("ABATTOIR_encouraged") : text("ABATTOIR_not_encouraged"), ROOM);
}

void StageWindow::fill(size_t page) {
    const Page& shown = pages_[page];
    shown.ground->removeAllChildren();
    for (size_t i = 0; i < shown.stages.size(); ++i) {
        const float column = static_cast<float>(i % 2), row = static_cast<float>(1 - i / 2); // the first two on top
        shown.ground->put(stageCell(*shown.stages[i], shown.isSeen),
                          {column * (CELL.width + GAP), row * (CELL.height + GAP)}, {.anchor = {{0, 0}}});
    }
}

// After fights, also those of a sweep, and after a reset.
void StageWindow::refresh() {
    for (size_t i = 0; i < pages_.size(); ++i)
        fill(i);
    if (sweep_)
        sweep_->setEnabled(abattoirData::getSweepStatus());
    if (reset_)
        reset_->setEnabled(abattoirData::getResetStatus());
}

} // namespace

namespace abattoirScene {

void pushScene() { openDialog(window); }

void popScene() {
    if (window)
        window->free();
}

} // namespace abattoirScene
