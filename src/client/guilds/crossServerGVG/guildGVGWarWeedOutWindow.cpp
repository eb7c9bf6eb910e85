#include "client/guilds/crossServerGVG/guildGVGWarWeedOutWindow.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LPopMenu.h"
#include "base/globals.h"
#include "base/kit/keepOnScreen.h"
#include "base/kit/putLine.h"
#include "client/guilds/crossServerGVG/guildGVGWarBattleWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/guildGVGWarHandler.h"
#include "client/items/backpack/windowHead.h"
#include "native/ZQDataList.h"

namespace guildGVGWarWeedOutWindow {

namespace {

using guildGVGWarData::Session;

constexpr float SESSION = 110, RIVAL = 350, SCORE = 610, RESULT = 790; // the columns' middles
constexpr Size LIST{900, 420};
constexpr int ROWS_OF_PAGE = 10;

class WeedOutWindow : public LBaseDlg {
  public:
    WeedOutWindow();

  private:
    void addHeadings();
    void addSessions();
    void addSummary();
    Ref<Node> rowOf(const Session& session, int number);
    void columnClick(engine::MenuItem& rival, int session);

    static constexpr float LIST_X = 46, LIST_Y = 70;
    Ref<LPopMenu> menu_;
};
Weak<WeedOutWindow> shown;

WeedOutWindow::WeedOutWindow()
    : LBaseDlg("ui/common/bg2.png") {
    bgSprite().put(engine::Sprite::create("ui/crossServerGVG/weedoutTitle.png"), {bgSprite().width() / 2, 634});
    putLine(bgSprite(), text("GuildGVG_MilitaryExploits"), {bgSprite().width() / 2, 597}, 600, FONT_SMM_SIZE, ccMWHITE);
    addCloseButton(bgSprite(), [this] { free(); });
    bgSprite().put(engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, {936, 494}),
                   {bgSprite().width() / 2, 310});
    addHeadings();
    addSessions();
    addSummary();
}

void WeedOutWindow::addHeadings() {
    constexpr float Y = 526;
    const std::pair<const char*, float> headings[] = {{"GuildGVG_Session", SESSION},
                                                      {"GuildGVG_Rival", RIVAL},
                                                      {"GuildGVG_Score", SCORE},
                                                      {"GuildGVG_CheckGrand", RESULT}};
    for (const auto& [key, x] : headings)
        putLine(bgSprite(), text(key), {LIST_X + x, Y}, 200, FONT_SM_SIZE, ccLYELLOW);
}

void WeedOutWindow::addSessions() {
    auto list = native::ZQDataList::create(LIST, {LIST.width, LIST.height / ROWS_OF_PAGE}, true);
    int number = 0;
    for (const Session& session : guildGVGWarData::getWeedOutInfoList())
        list->addDataItem(rowOf(session, ++number));
    bgSprite().put(list, {LIST_X, LIST_Y});
    list->reloadData();
}

Ref<Node> WeedOutWindow::rowOf(const Session& session, int number) {
    constexpr float Y = LIST.height / ROWS_OF_PAGE / 2, RIVAL_WIDTH = 360;
    auto row = native::ZQDataListItem::create();
    putLine(*row, format(text("GuildGVG_Session_Label"), number), {SESSION, Y}, 200);
    if (session.isBye()) {
        putLine(*row, text("GuildGVG_bye_Label"), {RIVAL, Y}, RIVAL_WIDTH, FONT_SMM_SIZE, ccGRAY);
    } else {
        auto label = engine::Label::create(session.sName + "," + session.gName,
                                           {.font = FONT_NAME, .size = FONT_SMM_SIZE, .underline = true});
        auto rival = engine::MenuItem::ofLabel(label);
        rival->setScale(std::min(1.0F, RIVAL_WIDTH / label->width()));
        rival->setColor(ccLBLUE);
        label->setColor(ccLBLUE);
        rival->onTap([this, number, rival = rival.get()] { columnClick(*rival, number); });
        row->put(rival, {RIVAL, Y});
    }
    const bool lost = session.isLost();
    putLine(*row, text(lost ? "Championship_ZeroOne" : "Championship_OneZero"), {SCORE, Y}, 160);
    putLine(*row, text(lost ? "Championship_Lost" : "Championship_Win"), {RESULT, Y}, 160, FONT_SMM_SIZE,
            lost ? ccRED : ccGREEN);
    return row;
}

void WeedOutWindow::addSummary() {
    const bool isOut = guildGVGWarData::getInWeedOut();
    const auto sessions = static_cast<int64_t>(guildGVGWarData::getWeedOutInfoList().size());
    putLine(bgSprite(),
            format(text(isOut ? "GuildGVG_AlreadyOut_Label" : "GuildGVG_WeedOut_Label"), sessions,
                   guildGVGWarData::getRemainCount()),
            {bgSprite().width() / 2, 42}, LIST.width, FONT_SM_SIZE, isOut ? ccRED : ccGREEN);
}

// What can be done about a rival.
void WeedOutWindow::columnClick(engine::MenuItem& rival, int session) {
    constexpr float ASIDE = 120, BELOW = 6;
    if (menu_)
        menu_->removeFromParent();
    menu_ = LPopMenu::create({{text("GuildGVG_CheckGuildInfo_Label"), session}});
    menu_->onMenuTap = [this](int chosen) {
        menu_->hide();
        guildGVGWarHandler::sendCheckWeedOutGuildPack(chosen);
    };
    const Vec2 place = bgSprite().fromScreen(rival.toScreen().apply({0, 0}));
    bgSprite().put(menu_, place + Vec2{ASIDE, -BELOW});
    menu_->show();
    keepOnScreen(*menu_);
}

} // namespace

void showGuildWarWeedOutWindow() { openDialog(shown); }

void closeGuildWarWeedOutWindow() {
    if (shown)
        shown->free();
}

void callbackEnterBattle(std::shared_ptr<const WarMatch> session) {
    guildGVGWarBattleWindow::showGuildWarBattleWindow(std::move(session));
}

} // namespace guildGVGWarWeedOutWindow
