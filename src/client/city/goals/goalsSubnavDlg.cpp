#include "client/city/goals/goalsSubnavDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/lib/libAnimation.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/goals/goalsData.h"
#include "client/city/goals/goalsScene.h"

namespace goalsSubnavDlg {

namespace {

const Hears functions(playerInfo::events(), Event::Event_NewFunction, diagnosisStatu);

std::function<void()> tipCallback;

void openGoals() {
    if (auto onTap = tipCallback) // it may set another
        onTap();
    ScenePlayerManager::stopMoving();
    goalsScene::createScene();
}

// Placed by the middle of its upper edge.
class GoalsButton : public Node {
  public:
    GoalsButton() {
        constexpr float LINE = 24;
        constexpr int64_t GLOW = 24;
        setContentSize(button_->contentSize());
        setAnchor(0.5F, 1);
        button_->setTouchPriority(-120);
        button_->setTapHandler(openGoals);
        button_->put(glow_, {width() / 2, height() / 2});
        addChild(button_);
        const Size plate{WIDTH + 12, 2 * LINE + 6};
        put(engine::NineSlice::create("ui/common/sudoku8.png", {10, 10, 86, 22}, plate), {width() / 2, -LINE});
        button_->setTouchArea({(width() - plate.width) / 2, -plate.height, plate.width, height() + plate.height});
        opening_ = &addLine(-LINE / 2);
        opening_->setColor({249, 66, 9});
        status_ = &addLine(-LINE * 3 / 2);
        glow_->addChild(libAnimation::createEffect(GLOW));
    }

    void show(const goalsData::Goal& goal) {
        auto look = goalsData::lookOf(goal.status);
        setLine(*opening_, goal.row->openingDescription, WIDTH);
        setLine(*status_, "(" + look.name + ")", WIDTH);
        status_->setColor(look.color);
        glow_->setVisible(goal.status == goalsData::Status::Finish);
    }

    Ref<LButton> button_ = LButton::create("guideIco/43.png");

  private:
    static constexpr float WIDTH = 112; // of what it says

    engine::Label& addLine(float y) {
        return put(engine::Label::create("", {.size = FONT_SMM_SIZE}), {width() / 2, y});
    }

    Ref<Node> glow_ = Node::create();
    engine::Label* opening_ = nullptr;
    engine::Label* status_ = nullptr;
};

Weak<GoalsButton> shown;

// The forge's guide ends here: what it has taught brings an award.
void showGoalsTip() {
    constexpr Size TIP{448, 120}, FRAME{425, 120};
    constexpr float WORDS = 350;
    constexpr double STAYS = 10;
    Node* goals = getBtn();
    if (!goals)
        return;
    auto tip = Node::create();
    tip->setContentSize(TIP);
    auto frame = engine::NineSlice::create("ui/common/t.png", {}, FRAME);
    tip->put(frame, {0, 0}, {.anchor = {{0, 0}}});
    auto words =
        engine::Label::create(text("Goals_RewardTip"), {.size = FONT_SMM_SIZE}, {WORDS, 0}, engine::Align::Left);
    words->setColor({249, 255, 125});
    frame->put(words, {FRAME.width / 2, FRAME.height / 2});
    tip->put(engine::Sprite::create("ui/common/boultRight.png"), {FRAME.width, TIP.height / 2});
    goals->put(tip, {0, goals->height() / 2}, {.anchor = {{1, 0.5F}}});
    auto remove = [tip = Weak<Node>(tip)] {
        if (!tip)
            return;
        setTipCallback(nullptr);
        tip->removeFromParent();
    };
    setTipCallback(remove);
    tip->delay(STAYS, remove);
}

const Hears learnt(playerInfo::events(), Event::Event_ForgeLearnt, showGoalsTip);

} // namespace

void createPopupSubnav(engine::Scene& scene) {
    if (!goalsData::current())
        return;
    auto created = engine::make<GoalsButton>();
    created->setScale(FS(0.88F));
    constexpr int OVER_MENU = 3; // the forge's tip beside it reaches over the menu's icons
    scene.put(created, {winSize.width - FS(62), winSize.height - FS(207)}, {.z = OVER_MENU}); // under the portrait
    shown = created;
    diagnosisStatu();
}

void diagnosisStatu() {
    if (!shown)
        return;
    if (auto goal = goalsData::current())
        shown->show(*goal);
    else
        shown->removeFromParent();
}

void setGoalsVisible(bool visible) {
    if (shown)
        shown->setVisible(visible);
}

Node* getBtn() { return shown ? shown->button_.get() : nullptr; }
void setTipCallback(std::function<void()> onTap) { tipCallback = std::move(onTap); }

} // namespace goalsSubnavDlg
