#include "client/world/mineWarfare/mineTip.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/kit/putLine.h"
#include "base/kit/tip.h"
#include "base/staticData/characterTables.h"
#include "engine/progressFill.h"

using mineWarData::Defender;

namespace {

constexpr float BUTTON_Y = 0, BUTTON_HEIGHT = 44, LINE = 26;

// A tap on it closes the tip.
Ref<LButton> buttonOf(const std::string& caption, const std::function<void()>& act) {
    auto button = LButton::create("ui/common/smallBtn_upSkin.png", {.caption = caption, .fontSize = FONT_SMM_SIZE});
    button->setTapHandler([act] {
        closeTip();
        act();
    });
    return button;
}

void openBeside(Node& mine, const Ref<Node>& content) {
    const Vec2 corner = mine.toScreen().apply({mine.width(), mine.height()});
    openTip(content, {.point = corner, .isRight = true, .holdsTaps = true, .owner = &mine});
}

class HeldTip : public Node {
  public:
    explicit HeldTip(const mineTip::Held& held);

  private:
    void addDefenders();
    void addButtons();
    void tick();

    static constexpr float WIDTH = 392, MIDDLE = WIDTH / 2;
    static constexpr size_t IN_A_ROW = 3;
    static constexpr Size PLACE{WIDTH / IN_A_ROW, 100};

    mineTip::Held held_;
    engine::Label *protection_ = nullptr, *left_ = nullptr, *coins_ = nullptr;
    Ref<LButton> plunder_, occupy_;
};

HeldTip::HeldTip(const mineTip::Held& held)
    : held_(held) {
    float y = BUTTON_HEIGHT + LINE;
    const auto line = [&] {
        auto& label = putLine(*this, "", {MIDDLE, y}, WIDTH);
        y += LINE;
        return &label;
    };
    if (held_.isOwn)
        coins_ = line();
    left_ = line();
    protection_ = line();
    const size_t rows = (held_.inspection.defenders.size() + IN_A_ROW - 1) / IN_A_ROW;
    setContentSize(WIDTH, y + static_cast<float>(rows) * PLACE.height);
    addDefenders();
    addButtons();
    tick();
    runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { tick(); }))));
}

void HeldTip::addDefenders() {
    constexpr float HEAD_SCALE = 0.7F, BAR_SCALE = 0.5F, BAR_Y = 10;
    const size_t count = held_.inspection.defenders.size();
    const float left = (WIDTH - static_cast<float>(std::min(count, IN_A_ROW)) * PLACE.width) / 2;
    size_t index = 0;
    for (const Defender& defender : held_.inspection.defenders) {
        const auto* role = commonData::getRoleInfo(defender.templateID);
        if (!role)
            continue;
        const size_t row = index / IN_A_ROW, column = index % IN_A_ROW;
        const Vec2 corner{left + static_cast<float>(column) * PLACE.width,
                          height() - static_cast<float>(row + 1) * PLACE.height};
        ++index;
        auto head = engine::Sprite::create("headIco/" + std::to_string(role->headImageId) + ".png");
        head->setScale(HEAD_SCALE);
        put(head, corner + Vec2{PLACE.width / 2, PLACE.height / 2 + BAR_Y});
        auto bar = engine::Sprite::create("ui/battle/bgBar.png");
        bar->setScale(BAR_SCALE);
        auto fill = engine::ProgressFill::create("ui/battle/barRed.png");
        fill->setPercent(100 * static_cast<float>(defender.hp) /
                         static_cast<float>(std::max<int64_t>(1, defender.fullHp)));
        bar->put(fill, {bar->width() / 2, bar->height() / 2}, {.anchor = {{0.5F, 0.5F}}});
        put(bar, corner + Vec2{PLACE.width / 2, BAR_Y});
    }
}

void HeldTip::addButtons() {
    if (held_.isOwn) {
        auto giveUp = buttonOf(text("MineWar_GiveUp_Label"), held_.giveUp);
        put(giveUp, {MIDDLE - giveUp->width() / 2, BUTTON_Y});
        return;
    }
    plunder_ = buttonOf(text("MineWar_PlunderBtn_Label"), held_.plunder);
    occupy_ = buttonOf(text("MineWar_OccupationBtn_Label"), held_.occupy);
    put(plunder_, {WIDTH / 4 - plunder_->width() / 2, BUTTON_Y});
    put(occupy_, {0, BUTTON_Y});
}

void HeldTip::tick() {
    const auto& occupation = held_.inspection.occupation;
    if (occupation.secondsLeft() == 0 && isRunning()) {
        closeTip();
        return held_.onEnd();
    }
    const int64_t isProtected = occupation.secondsProtected();
    setLine(*protection_,
            isProtected > 0 ? text("MineWar_NotPlunder_Label") + " " + formatTime(isProtected)
                            : text("MineWar_CanPlunder_Label"),
            WIDTH);
    setLine(*left_, text("MineWar_Time_Remaining_Label") + " " + formatTime(occupation.secondsLeft(), "%02d:%02d"),
            WIDTH);
    if (coins_)
        setLine(*coins_,
                text("MineWar_Has_Been_Made_Label") + " " + std::to_string(occupation.coins(held_.perMinute)) + " " +
                    text("Common_moneyType1"),
                WIDTH);
    if (plunder_) {
        plunder_->setVisible(isProtected == 0);
        occupy_->setX((isProtected > 0 ? MIDDLE : WIDTH * 3 / 4) - occupy_->width() / 2);
    }
}

} // namespace

namespace mineTip {

void openFree(Node& mine, int64_t type, int64_t perMinute, const std::function<void()>& occupy) {
    constexpr float WIDTH = 220;
    auto content = Node::create();
    content->setContentSize(WIDTH, BUTTON_HEIGHT + 2.5F * LINE);
    putLine(*content, text("MineWar_Type", type), {WIDTH / 2, BUTTON_HEIGHT + 2 * LINE}, WIDTH, FONT_SM_SIZE,
            mineWarData::getColorTab(type));
    putLine(*content, format(text("MineWar_Production_Minutes"), perMinute), {WIDTH / 2, BUTTON_HEIGHT + LINE}, WIDTH);
    auto button = buttonOf(text("MineWar_OccupationBtn_Label"), occupy);
    content->put(button, {(WIDTH - button->width()) / 2, BUTTON_Y});
    openBeside(mine, content);
}

void openHeld(Node& mine, const Held& held) { openBeside(mine, engine::make<HeldTip>(held)); }

} // namespace mineTip
