#include "client/city/signPics/WorldTab.h"

#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/lib/libAnimation.h"
#include "client/city/signPics/WorldEvent.h"
#include "client/contests/abattoir/abattoirScene.h"
#include "client/contests/altar/altarData.h"
#include "client/contests/altar/altarWindow.h"
#include "client/contests/dragonLair/dragonLairScene.h"
#include "client/contests/faction/factionWindow.h"
#include "client/contests/ranking/rankingData.h"
#include "client/contests/ranking/weeklyRankingWindow.h"
#include "client/guilds/worldSacrifice/worldSacrificeScene.h"
#include "client/hero/lifeTree/lifeTreeWin.h"
#include "client/journeys/instance/HeroicInstanceRecord.h"
#include "client/journeys/instance/InstanceHeroWindow.h"
#include "client/luck/slots/slotsWindow.h"
#include "client/luck/smashEgg/smashEggScene.h"
#include "client/world/escort/escortScene.h"
#include "client/world/worldBoss/BossScene.h"
#include "client/world/worldBoss/dailyDlg.h"
#include "client/world/worldFindDragon/wFindDragonScene.h"
#include "native/ZQDataList.h"

namespace {

using namespace GEnum::EFunctionId;

// What the table's icons stand for.
enum Icon : int64_t {
    Arena = 1,
    MorningBoss = 2,
    AfternoonBoss = 3,
    Heroes = 4,
    Convoys = 5,
    FactionBattle = 6,
    DragonLair = 7,
    Altar = 8,
    WeeklyRanking = 9,
    LifeTree = 10,
    Shrine = 11,
    CardGame = 12,
    Colosseum = 13,
    Slots = 14,
    Eggs = 16
};

constexpr float ROW = 116, ROW_GAP = 6, HALF = HubWindow::CONTENT.width / 2;

void enterHeroes() {
    WorldEvent::setEnterHelper(true);
    InstanceHeroWindow::openAgain();
}

const std::map<int64_t, void (*)()> DOORS{{Arena, WorldEvent::entLink10},
                                          {Heroes, enterHeroes},
                                          {Convoys, [] { escortScene::pushScene(); }},
                                          {DragonLair, dragonLairScene::openDragonChoose},
                                          {Altar, altarWindow::showAltarWindow},
                                          {WeeklyRanking, weeklyRankingWindow::showWeeklyRankingWindow},
                                          {LifeTree, lifeTreeWin::pushScene},
                                          {Shrine, worldSacrificeScene::pushScene},
                                          {CardGame, wFindDragonScene::pushScene},
                                          {Colosseum, abattoirScene::pushScene},
                                          {Slots, slotsWindow::showSlotsWindow},
                                          {Eggs, smashEggScene::requestScene}};

// --- Those that run at their time only

void enterBoss(bool isThere, const BossScene::Boss& boss) {
    isThere ? BossScene::replaceScene(boss, true) : showMessage(text("Activity_noEnter0"));
}

void enterFactionBattle() {
    constexpr int HOUR = 20, LAST_MINUTE = 30;
    const std::tm now = ServerTime::utcDate();
    const bool isItsTime = now.tm_hour == HOUR && now.tm_min <= LAST_MINUTE;
    dailyDlg::today().factionBattle || isItsTime ? factionWindow::showFactionWindow()
                                                 : showMessage(text("FACTION_ACTION_NOT_START"));
}

bool runsNow(int64_t icon) {
    const dailyDlg::DailyState today = dailyDlg::today();
    return (icon == MorningBoss && today.morningBoss) || (icon == AfternoonBoss && today.afternoonBoss) ||
           (icon == FactionBattle && today.factionBattle) || (icon == Convoys && escortScene::getCallToQueen() == 1);
}

// --- What is listed, and what is said of it

bool isListed(const commonData::WorldEvent& activity) {
    const bool isBare =
        activity.wEventId == TreeOfLifeID_76 && FunctionConfig::getRemainCount(GEnum::EFunctionConfig::LifeTree) <= 0;
    return !isBare && newFunction::judgePlayerFunction(activity.wEventId);
}

int64_t usesLeft(const commonData::WorldEvent& activity) {
    const int64_t left = activity.wEventId == AltarID_15 ? altarData::getPillarCanUseNum()
                                                         : FunctionConfig::getRemainCount(activity.wEventtype);
    if (left > 0)
        return left;
    return activity.wEventIcon == Colosseum ? WorldEvent::colosseumStagesLeft()
           : activity.wEventIcon == Heroes  ? HeroicInstanceRecord::getHeroicInstancePassCount()
                                            : 0;
}

void showUsesLeft(Node& half, const commonData::WorldEvent& activity) {
    constexpr Vec2 PLACE{20, 90};
    constexpr int BADGE = 1; // its tag
    half.removeChildByTag(BADGE);
    const int64_t left = usesLeft(activity);
    if (left <= 0)
        return;
    auto badge = engine::Sprite::create("ui/menu/gold2MBg_background.png");
    putLine(*badge, std::to_string(left), {badge->width() / 2, badge->height() / 2}, badge->width() - 4,
            FONT_SMMM_SIZE);
    half.put(badge, PLACE, {.tag = BADGE});
}

struct Heading {
    std::string picture, title;
};
Heading headingOf(const commonData::WorldEvent& activity) {
    std::string icon = std::to_string(activity.wEventIcon), title = activity.wEventName;
    if (activity.wEventIcon == WeeklyRanking) {
        const int64_t ranking = rankingData::getActiveWeeklyRankingID().value_or(rankingData::Reputation);
        icon += "_" + std::to_string(ranking);
        title = text("WEEKLY_RANKING_NAME_", ranking);
    }
    return {"ui/SignPics/n/iconw" + icon + "_disabledSkin.png", title};
}

std::string openingOf(const commonData::WorldEvent& activity) {
    constexpr size_t HOUR_AND_MINUTE = 5;
    if (activity.wEventBegin.empty())
        return text("SignPicsTitle_hero");
    return text("SignPicsTitle_arena") + activity.wEventBegin.substr(0, HOUR_AND_MINUTE) + text("SignPicsDes_arena");
}

} // namespace

WorldTab::WorldTab()
    : HubWindow(Tab::World) {
    constexpr float FOOT = 22;
    std::vector<const commonData::WorldEvent*> listed;
    for (const auto* activity : commonData::worldEventInfo())
        if (isListed(*activity))
            listed.push_back(activity);

    auto list = native::ZQDataList::create({CONTENT.width, CONTENT.height - FOOT}, {CONTENT.width, ROW}, false);
    for (size_t i = 0; i < listed.size(); i += 2) {
        auto row = native::ZQDataListItem::create();
        addRowGround(*row, i / 2, {CONTENT.width, ROW - ROW_GAP});
        row->addChild(half(*listed[i]));
        if (i + 1 < listed.size())
            row->put(half(*listed[i + 1]), {HALF, 0});
        list->addDataItem(row);
    }
    list->reloadData();
    panel().put(list, {0, FOOT});
    panel().put(scrollHint(), {CONTENT.width / 2, FOOT / 2});
}

Ref<Node> WorldTab::half(const commonData::WorldEvent& activity) {
    constexpr float ICON = 56, MIDDLE = (ROW - ROW_GAP) / 2, WORDS = 106, RIGHT = HALF - 14;
    constexpr float TITLE_Y = 86, DESCRIPTION_Y = 38;
    constexpr Vec2 BUTTON{HALF - 72, 38};
    auto half = Node::create();
    const Heading heading = headingOf(activity);
    half->put(engine::Sprite::create(heading.picture), {ICON, MIDDLE});
    putLine(*half, heading.title, {WORDS, TITLE_Y}, 210, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});
    putLine(*half, openingOf(activity), {RIGHT, TITLE_Y}, 140, FONT_SMMM_SIZE, ccGREEN, {1, 0.5F});
    half->put(engine::Label::create(activity.wEventDes, {.size = FONT_SMMM_SIZE}, {230, 0}, engine::Align::Left),
              {WORDS, DESCRIPTION_Y}, {.anchor = {{0, 0.5F}}});
    showUsesLeft(*half, activity);
    playerInfo::events().addEventListener(*half, Event::Event_Entry, [&half = *half, &activity](const EventData& id) {
        if (id.number() == activity.wEventId) // as the altar's, which comes after the login
            showUsesLeft(half, activity);
    });
    if (runsNow(activity.wEventIcon))
        half->put(hubGlow(0.8F), BUTTON);
    auto button =
        LButton::create("ui/common/smallBtn_upSkin.png", {.caption = activity.wEventButton, .fontSize = FONT_SMM_SIZE});
    button->setTapHandler([this, icon = activity.wEventIcon] { enter(icon); });
    half->put(button, BUTTON, {.anchor = {{0.5F, 0.5F}}});
    if (activity.wEventIcon == Arena)
        guide(*button);
    return half;
}

void WorldTab::guide(LButton& arena) {
    if (newhandGuide::getNewhandValue(SignPicsID_14) != 2)
        return;
    auto arrow = libAnimation::createGuideBoult(true);
    arrow->setRotation(270);
    arena.put(arrow, {arena.width() / 2, arena.height() + 12}, {.anchor = {{0.5F, 0.5F}}, .z = 1});
    newhandGuide::setNewhandTab(SignPicsID_14, 3);
}

void WorldTab::enter(int64_t icon) {
    if (icon == MorningBoss)
        return enterBoss(dailyDlg::today().morningBoss, {BossScene::MORNING, text("Activity_titleName0")});
    if (icon == AfternoonBoss)
        return enterBoss(dailyDlg::today().afternoonBoss, {BossScene::AFTERNOON, text("Activity_titleName1")});
    if (icon == FactionBattle)
        return enterFactionBattle();
    if (icon == Arena && newhandGuide::getNewhandValue(SignPicsID_14) == 3) {
        libAnimation::boultRemove();
        newhandGuide::clearNewhandTab();
    }
    if (auto door = DOORS.find(icon); door != DOORS.end())
        leaveFor(door->second);
}
