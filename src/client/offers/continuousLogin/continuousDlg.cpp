#include "client/offers/continuousLogin/continuousDlg.h"

#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/offers/continuousLogin/continuousData.h"

namespace continuousDlg {

namespace {

constexpr Size PANEL{FSX(242), FSY(275)};
constexpr int DAYS = 7;
constexpr const char* ICONS[DAYS] = {"gold",   "coin",        "physicalStrength", "treasuryKey",
                                     "hammer", "treasuryKey", "vitality"};

Weak<Node> dialog;

int dayOfCycle(int64_t days) {
    int day = static_cast<int>(days % DAYS);
    return day == 0 ? DAYS : day;
}

void addRow(Node& panel, int day, bool reached) {
    constexpr float HEIGHT = 56;
    float y = PANEL.height - 80 - HEIGHT * static_cast<float>(day - 1) - HEIGHT / 2;
    auto strip = engine::NineSlice::create("ui/common/sudoku1.png", {30, 30, 36, 36}, {PANEL.width - 50, HEIGHT - 4});
    strip->setPosition(PANEL.width / 2, y);
    panel.addChild(strip);
    auto picture = [&](const std::string& file, float x) {
        auto sprite = engine::Sprite::create(file);
        sprite->setScale(std::min(0.8F, (HEIGHT - 10) / sprite->height()));
        sprite->setPosition(x, strip->height() / 2);
        strip->addChild(sprite);
        return sprite;
    };
    picture("ui/continuousLogin/" + std::to_string(day) + ".png", 45);
    picture(std::string("ui/continuousLogin/") + ICONS[day - 1] + ".png", 110);
    picture("ui/continuousLogin/tick.png", strip->width() - 35)->setVisible(reached);
    const auto* row = commonData::getLianxudengluInfo(day);
    auto details = engine::Label::create(row ? row->rewarddev : "", {.size = FONT_NINE_SIZE}, {strip->width() - 210, 0},
                                         engine::Align::Left);
    details->setAnchor(0, 0.5F);
    details->setPosition(145, strip->height() / 2);
    strip->addChild(details);
}

// Once the player is in the city again, if he has left it meanwhile.
void tellReward() {
    showMessage(
        format(text("ContinuousReward_RewardTip"), continuousData::getLianxuDays(), continuousData::getRewardName()),
        {.confirm = [] {}, .onlyOk = true});
}

} // namespace

void createScene(engine::Scene& scene) {
    if (dialog)
        dialog->removeFromParent();
    int today = dayOfCycle(continuousData::getLianxuDays());
    auto window = engine::make<ModalWindow>(
        WindowLook{.size = PANEL, .closeImage = "ui/common/smallClose_downSkip.png", .scale = FS()});
    Node& panel = window->panel();
    panel.put(engine::Sprite::create("ui/continuousLogin/title.png"), {PANEL.width / 2, PANEL.height - 45}, {.z = 1});
    for (int day = 1; day <= DAYS; ++day)
        addRow(panel, day, day <= today);
    const auto* reward = commonData::getLianxudengluInfo(today);
    continuousData::setRewardName(reward ? reward->rewarddev : "");

    auto count =
        HyperLable::create(format(text("ContinuousReward_CurrentLogin_Days"), continuousData::getLianxuDays()), 9);
    panel.put(count, {PANEL.width / 2, 38}, {.anchor = {{0.5F, 0.5F}}, .z = 1});
    window->delay(1, tellReward); // an action of the dialog: it waits while the city is covered, and goes with it
    window->showIn(scene);
    dialog = window;
}

} // namespace continuousDlg
