#include "client/city/signPics/DailyActivities.h"

#include "base/common/FunctionConfig.h"
#include "base/common/GEnum.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/ui/UiHyperLable.h"
#include "client/city/navigation/MenuReceiveRewards.h"
#include "client/city/signPics/handTouch.h"
#include "client/contests/arena/arenaLayer.h"
#include "client/contests/pandemonium/pandemoniumScene.h"
#include "client/hero/birthChart/huntScene.h"
#include "client/journeys/instance/instanceEntry.h"
#include "client/luck/question/QuestionDlg.h"
#include "client/luck/slots/slotsWindow.h"
#include "client/luck/smashEgg/smashEggScene.h"
#include "client/world/escort/escortScene.h"
#include "client/world/mineWarfare/mineWarScene.h"
#include "native/ZQDataList.h"

namespace {

namespace Id = GEnum::EFunctionId;
namespace Uses = GEnum::EFunctionConfig;

constexpr float HEAD = 48, FOOT = 26, MARGIN = 14;
constexpr float ROW = 62, ROW_GAP = 6;

struct Activity {
    int64_t function = 0; // that opens it
    int64_t uses = 0;     // that are counted
    std::string words;    // with the place of the count
    std::string button;
    void (*open)() = nullptr;
    bool leavesHub = true;
};

void takeSalary() { MenuReceiveRewards::awardReceive(GEnum::EAwardList::DailySalary); }

std::vector<Activity> activities() {
    const std::string &use = text("DailyBtn_use"), &buy = text("DailyBtn_buy"), &get = text("DailyBtn_get"),
                      &enter = text("DailyBtn_enter"), count = "%d";
    return {
        {Id::GoldenTouchID_10, Uses::DianJinShou, text("DailyTitle_gold") + count, use, handTouch::creatLayer, false},
        {Id::AllianceID_32, Uses::Escort, text("DailyTitle_ring") + count, enter, [] { escortScene::pushScene(); }},
        {Id::BuyPowerID_9, Uses::BuyTiLi, text("DailyTitle_stamina") + count, buy, buyStamina, false},
        {Id::ArenaID_12, Uses::ArenaChallenge, text("DailyTitle_list") + count, enter, arenaLayer::pushScene},
        {Id::StarID_24, Uses::FreeXingXiang, text("DailyTitle_zhanxing") + count, enter, huntScene::pushScene},
        {Id::PayID_17, Uses::EatchDayxinshui, text("DailyTitle_xinshui") + count, get, takeSalary, false},
        {Id::SlotsID_103, Uses::SlotsTimes, text("DailyTitle_Slots") + count, enter, slotsWindow::showSlotsWindow},
        {Id::SmashEggID, Uses::SmashEggTimes, text("DailyTitle_SmashEgg") + count, enter, smashEggScene::requestScene},
        {Id::CinderellaID_27, Uses::Test, text("DailyTitle_QuestionCooling") + count, enter,
         QuestionDlg::openQuestionDlg},
        {Id::MineWarID, Uses::MineOccupation, text("DailyTitle_MineOccupation"), enter, mineWarScene::createScene},
        {Id::Pandemonium, Uses::PandemoniumCount, text("DailyTitle_Pandemonium"), enter,
         pandemoniumScene::requestScene},
    };
}

class ActivityRow : public Node {
  public:
    ActivityRow(Activity activity, HubWindow& hub, float width);

  private:
    void addCooldown();
    void refresh();

    Activity activity_;
    engine::Label* words_ = nullptr;
    Ref<LButton> button_;
    Ref<Node> cooldown_; // of the convoys; none on other rows
};

ActivityRow::ActivityRow(Activity activity, HubWindow& hub, float width)
    : activity_(std::move(activity)) {
    constexpr float HEIGHT = ROW - ROW_GAP;
    setContentSize(width, ROW);
    put(engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, {width, HEIGHT}), {0, 0},
        {.anchor = {{0, 0}}});
    words_ = &putLine(*this, "", {MARGIN, HEIGHT / 2}, 0, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    button_ =
        LButton::create("ui/common/smallBtn_upSkin.png", {.caption = activity_.button, .fontSize = FONT_SMM_SIZE});
    button_->setTapHandler(
        [&hub, open = activity_.open, leaves = activity_.leavesHub] { leaves ? hub.leaveFor(open) : open(); });
    put(button_, {width - button_->width() - MARGIN, (HEIGHT - button_->height()) / 2});
    if (activity_.uses == Uses::Escort)
        addCooldown();
    refresh();
    playerInfo::addEventListener(*this, std::to_string(activity_.uses), [this] { refresh(); });
}

void ActivityRow::addCooldown() {
    constexpr float GAP = 6, PANEL = 130, LINE = 16;
    cooldown_ = Node::create();
    auto caption = HyperLable::create(format(text("Ring_hstime"), " "));
    cooldown_->put(caption, {width() - PANEL - GAP - caption->width(), LINE});
    if (auto panel = FunctionConfig::regCDPanel(Uses::Escort, text("Arena_alterCD"), [this](int64_t) { refresh(); }))
        cooldown_->put(panel, {width() - PANEL, LINE});
    onClean([] { FunctionConfig::unregCDPanel(Uses::Escort); });
    addChild(cooldown_);
}

// Convoys can be robbed, too: their button stays when none is left to send, unless they rest.
void ActivityRow::refresh() {
    constexpr float WORDS = 420;
    const bool isEscort = activity_.uses == Uses::Escort;
    const int64_t left = std::max<int64_t>(0, FunctionConfig::getRemainCount(activity_.uses));
    const bool rests = isEscort && FunctionConfig::getRemainCD(Uses::Escort) > 0;
    setLine(*words_, format(activity_.words, left), rests ? WORDS - 120 : WORDS);
    words_->setColor(left > 0 || isEscort ? ccWHITE : USED_UP);
    button_->setVisible((left > 0 || isEscort) && !rests);
    if (cooldown_)
        cooldown_->setVisible(rests);
}

} // namespace

DailyActivities::DailyActivities(HubWindow& hub, Size size) {
    setContentSize(size);
    put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, size), {0, 0}, {.anchor = {{0, 0}}});
    putLine(*this, text("DailyRight_title"), {size.width / 2, size.height - HEAD / 2}, size.width - 40, FONT_SMM_SIZE,
            ccLYELLOW);
    const float width = size.width - 2 * MARGIN;
    auto list = native::ZQDataList::create({width, size.height - HEAD - FOOT}, {width, ROW}, false);
    for (const Activity& activity : activities())
        if (newFunction::judgePlayerFunction(activity.function))
            list->addDataItem(engine::make<ActivityRow>(activity, hub, width));
    list->reloadData();
    put(list, {MARGIN, FOOT});
    put(scrollHint(), {size.width / 2, FOOT / 2});
}
