#include "client/guilds/crossServerGVG/guildGVGWarScene.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/tip.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/guilds/crossServerGVG/enemyMember.h"
#include "client/guilds/crossServerGVG/guildGVGWarAgainstFigureWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/guildGVGWarDataPack.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "native/ZQDataList.h"

using namespace NetPacketID;

namespace guildGVGWarScene {

namespace {

constexpr Size PAGE{1024, 500};
constexpr int MEMBERS_OF_PAGE = 12; // in columns of two

Vec2 placeOf(size_t member) {
    constexpr float UPPER_ROW[] = {280, 240, 280, 320, 280, 240}; // the lower edges of the heads
    constexpr float FIRST = 122, COLUMN = 156, ROW = 200, FOOT = 30;
    const size_t column = member / 2;
    return {FIRST + static_cast<float>(column) * COLUMN, UPPER_ROW[column] + FOOT - (member % 2 == 1 ? ROW : 0)};
}

class StarChallenge : public engine::Scene {
  public:
    explicit StarChallenge(ChallengeList list);
    void show(ChallengeList list);

  protected:
    void entered() override;

  private:
    void addHeader();
    void addArrows();
    void showPage(int page);
    void challenge(const Target& target);

    ChallengeList challenges_;
    bool hasFought_ = false;

    Ref<Node> board_ = Node::create(); // the design's 1024 x 768 in the middle of the wider picture
    Ref<engine::Label> left_ = engine::Label::create("", FONT_NAME, FONT_SMM_SIZE);
    Ref<engine::Label> stars_ = engine::Label::create("", FONT_NAME, FONT_SM_SIZE);
    Ref<native::ZQDataList> pages_ = native::ZQDataList::create(PAGE, PAGE, true);
    Ref<LButton> back_, forth_;
};
Weak<StarChallenge> shown;

StarChallenge::StarChallenge(ChallengeList list) {
    auto dialog = engine::make<LBaseDlg>("ui/crossServerGVG/guildGVG_background.png");
    dialog->bgSprite().put(board_, {(dialog->bgSprite().width() - PAGE.width) / 2, 0});
    addChild(dialog);
    addHeader();
    board_->put(pages_, {0, 90});
    pages_->setDirection(engine::ScrollDirection::Horizontal);
    pages_->addEventPageLoad([this](int page) { showPage(page); });
    addArrows();
    readWhile(*this, kGVGChallengeID, guildGVGWarDataPack::receiveGVGChallengePack);
    readWhile(*this, kGVGChallengeListID, guildGVGWarDataPack::receiveChallengeListPack);
    askAgainWhile(
        *this,
        [this] {
            if (isRunning()) // after a battle it asks anyway
                guildGVGWarHandler::sendChallengeListPack();
        },
        Server::Cross);
    show(std::move(list));
}

void StarChallenge::addHeader() {
    constexpr float MIDDLE = PAGE.width / 2, LEFT = 40;
    putLine(*board_, text("GuildGVG_All_MemberCount_Label"), {MIDDLE, 728}, 380, FONT_DEF_SIZE, ccLYELLOW);
    board_->put(left_, {MIDDLE, 688}, {.anchor = {{0.5F, 0.5F}}});
    board_->put(stars_, {LEFT, 728}, {.anchor = {{0, 0.5F}}});

    auto others = LButton::create("ui/common/tongyong1_upSkin.png", "ui/common/tongyong1_downSkin.png", {},
                                  text("GuildGVG_ElseMember_Label"));
    others->setTapHandler(guildGVGWarHandler::sendMembertCountListPack);
    board_->put(others, {LEFT, 650});

    auto leave = LButton::create("ui/stunt/btnBack_upSkin.png", "ui/stunt/btnBack_downSkin.png");
    leave->setTapHandler([] {
        commPopScene();
        guildGVGWarAgainstFigureWindow::showGuildWarAgainstFigureWindow();
    });
    board_->put(leave, {PAGE.width - leave->width() - 16, 674});
}

void StarChallenge::addArrows() {
    constexpr float Y = 440; // beside heads, not names
    forth_ = LButton::create("ui/crossServerGVG/rightBtn.png");
    forth_->setTapHandler([this] { pages_->trunPage(pages_->getPageIndex() + 1); });
    board_->put(forth_, {PAGE.width - forth_->width(), Y - forth_->height() / 2}, {.z = 1});
    back_ = LButton::create("ui/crossServerGVG/rightBtn.png", {.flipX = true});
    back_->setTapHandler([this] { pages_->trunPage(pages_->getPageIndex() - 1); });
    board_->put(back_, {0, Y - back_->height() / 2}, {.z = 1});
}

// The way back shows on the last page only; a swipe turns back from any.
void StarChallenge::showPage(int page) {
    const int pages = pages_->pageCount();
    closeTip();
    forth_->setVisible(page < pages);
    back_->setVisible(page == pages && pages > 1);
}

void StarChallenge::show(ChallengeList list) {
    closeTip();
    challenges_ = std::move(list);
    left_->setText(format(text("GuildGVG_PersonageCount_Label"), challenges_.challengesLeft));
    stars_->setText(
        format(text("GuildGVG_CurrentStar"), format("%d/%d", challenges_.currentStars, challenges_.starTotal)));

    const int shownPage = pages_->getPageIndex();
    pages_->removeAll();
    Ref<Node> page;
    for (size_t i = 0; i < challenges_.targets.size(); ++i) {
        if (i % MEMBERS_OF_PAGE == 0) {
            page = native::ZQDataListItem::create();
            pages_->addDataItem(page);
        }
        const Target& target = challenges_.targets[i];
        page->put(enemyMember(target, [this, &target] { challenge(target); }), placeOf(i % MEMBERS_OF_PAGE));
    }
    pages_->openAt(shownPage);
    pages_->reloadData();
}

// --- The battle

void showWon(int64_t stars) {
    constexpr float FIRST_STAR = 155, STARS_Y = 193, TEXT_FROM_TOP = 190;
    auto window = ModalWindow::open(
        {.frame = "ui/crossServerGVG/fightSuccess_background.png", .size = {}, .closeImage = "", .scale = FS()});
    Node& board = window->panel();
    for (int64_t i = 0; i < stars; ++i)
        board.put(engine::Sprite::create("ui/crossServerGVG/star.png"),
                  {FIRST_STAR + static_cast<float>(i) * FSX(54), STARS_Y});
    putLine(board, stars == 0 ? text("GuildGVG_EnoughStar_Label") : format(text("GuildGVG_AddStar_Label"), stars),
            {board.width() / 2, board.height() - TEXT_FROM_TOP}, board.width() - 60, FONT_SMM_SIZE, FONT_DEF_COLOR);
    auto ok = LButton::create("ui/common/advance_upSkin.png", "ui/common/advance_downSkin.png",
                              "ui/common/advance_disabledSkin.png", text("IDS_CONFIRM"));
    ok->setTapHandler([window = window.get()] {
        window->close();
        FightScene::onLeave();
    });
    board.put(ok, {(board.width() - ok->width()) / 2, 24});
}

void StarChallenge::challenge(const Target& target) {
    constexpr int64_t BATTLE_GROUND = 9996;
    if (challenges_.challengesLeft <= 0)
        return showMessage(text("GuildGVG_Insufficient_RemainCount"));
    closeTip();
    guildGVGWarData::setFightStarNum({}); // those of the battle before
    guildGVGWarHandler::sendGVGXChallengePack(challenges_.enemy, target.playerID);
    hasFought_ = true;
    FightScene::pushScene({}, BATTLE_GROUND);
    FightScene::setResultDlgCallBack(
        [](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
            outcome.isWon() ? showWon(guildGVGWarData::getFightStarNum().value_or(0)) : dialog.showLose();
        },
        [] { return guildGVGWarData::getFightStarNum().has_value(); });
}

// Stars and challenges are fewer now, also when somebody else was faster. Only a new list tells how many are left.
void StarChallenge::entered() {
    if (std::exchange(hasFought_, false))
        delay(0, guildGVGWarHandler::sendChallengeListPack);
}

} // namespace

void pushScene(ChallengeList list) {
    auto scene = engine::make<StarChallenge>(std::move(list));
    shown = scene;
    engine::pushScene(scene);
}

void updateRoleInfoList(ChallengeList list) {
    if (shown)
        shown->show(std::move(list));
}

bool getInScene() { return shown != nullptr; }

void errorBack() { FightScene::execErrorBack(text("GuildGVG_NoStar")); }

} // namespace guildGVGWarScene
