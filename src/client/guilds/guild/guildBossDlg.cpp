#include "client/guilds/guild/guildBossDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/playerGuildInfo.h"

#include <array>

namespace guildBossDlg {

namespace {

constexpr int DAYS = 7, MOST = 2;

bool areDaysChosen() {
    const int64_t first = playerGuildInfo::getPlayerGuildBossTime1();
    return first >= 0 && first < DAYS;
}

// A day can be chosen until shortly before its boss comes. Those of the sixth and of the seventh come on Sunday, in
// the afternoon and in the evening.
bool isStillToCome(int day, const std::tm& now) {
    constexpr int SATURDAY = 5, SUNDAY = 6;
    const int today = (now.tm_wday + 6) % DAYS, minute = now.tm_hour * 60 + now.tm_min;
    const auto isBefore = [minute](int hour) { return minute < hour * 60 + 40; };
    if (day >= SATURDAY && today == SUNDAY)
        return isBefore(day == SATURDAY ? 15 : 21);
    return today < day || (today == day && (day == SATURDAY || isBefore(20)));
}

class GuildBossDlg : public ModalWindow {
  public:
    GuildBossDlg();

  private:
    void showDays();
    void toggle(int day);
    void save();

    Ref<Node> days_ = Node::create();
    std::array<Ref<LCheckBox>, DAYS> boxes_; // none for those that can't be chosen
    std::array<bool, DAYS> chosen_{};
};
Weak<GuildBossDlg> shown;

GuildBossDlg::GuildBossDlg()
    : ModalWindow({.title = text("MyClan_BossSet")}) {
    constexpr float TEXT_Y = 398, BUTTONS_Y = 32, GAP = 20;
    for (int64_t day : {playerGuildInfo::getPlayerGuildBossTime1(), playerGuildInfo::getPlayerGuildBossTime2()})
        chosen_[day % DAYS] = true; // also those that hold until others are chosen
    const float middle = panel().width() / 2;
    panel().put(
        engine::Label::create(text("MyClan_BossIntroduce"), {.size = FONT_SMM_SIZE}, {690, 0}, engine::Align::Center),
        {middle, TEXT_Y});
    panel().addChild(days_);
    showDays();

    auto saving = LButton::create("ui/common/invite_upSkin.png",
                                  {.down = "ui/common/invite_downSkin.png", .caption = text("TrainingWindow_butSave")});
    saving->setTapHandler([this] { save(); });
    panel().put(saving, {middle - saving->width() - GAP / 2, BUTTONS_Y});
    auto cancel = LButton::create("ui/common/invite_upSkin.png", {.down = "ui/common/invite_downSkin.png",
                                                                  .caption = text("TrainingWindow_butCancel")});
    cancel->setTapHandler([this] { close(); });
    panel().put(cancel, {middle + GAP / 2, BUTTONS_Y});
}

void GuildBossDlg::showDays() {
    constexpr Vec2 FIRST{110, 300};
    constexpr float COLUMN = 320, ROW = 56, BOX = 44;
    constexpr Color3 OPEN{218, 144, 0};
    const std::tm now = ServerTime::utcDate();
    days_->removeAllChildren();
    for (int day = 0; day < DAYS; ++day) {
        const std::string& caption = text("ClanBoss_bossTTime", day + 1);
        const bool isOpen = !areDaysChosen() && isStillToCome(day, now);
        const Vec2 place = FIRST + Vec2{static_cast<float>(day / 4) * COLUMN, -static_cast<float>(day % 4) * ROW};
        boxes_[day] = nullptr;
        if (!isOpen && !chosen_[day]) {
            auto name = engine::Label::create(caption, FONT_NAME, FONT_SM_SIZE);
            name->setColor(ccGRAY);
            days_->put(name, place + Vec2{BOX, 0}, {.anchor = {{0, 0.5F}}});
            continue;
        }
        auto box = LCheckBox::create(caption, "ui/common/checkbox_upSkin.png", "ui/common/checkbox_selectedSkin.png",
                                     FONT_SM_SIZE);
        box->setSelected(chosen_[day]);
        box->setEnabled(isOpen);
        if (isOpen)
            box->setColor(OPEN);
        box->setTapHandler([this, day] { toggle(day); });
        days_->put(box, place + Vec2{box->width() / 2, 0});
        boxes_[day] = box;
    }
}

void GuildBossDlg::toggle(int day) {
    chosen_[day] = !chosen_[day];
    if (std::ranges::count(chosen_, true) > MOST) {
        int last = DAYS - 1;
        while (last == day || !chosen_[last])
            --last;
        chosen_[last] = false;
        boxes_[last]->setSelected(false);
    }
}

void GuildBossDlg::save() {
    if (areDaysChosen())
        return showMessage(text("ClanBoss_selectsOver"));
    std::vector<int> days;
    for (int day = 0; day < DAYS; ++day)
        if (chosen_[day])
            days.push_back(day);
    if (days.size() < MOST)
        return showMessage(format(text("GUILD_BOSS_TIME_REMAIN_MSG"), MOST - days.size()));
    playerGuildInfo::setPlayerGuildBossTime1(days[0]);
    playerGuildInfo::setPlayerGuildBossTime2(days[1]);
    GuildDataRequestHandler::requestSetBossTime(days[0], days[1]);
    showDays();
    showMessage(text("consumptionpromp_SaveSucceed"));
}

} // namespace

void show() { shown = openWindow<GuildBossDlg>(); }

void free() {
    if (shown)
        shown->close();
}

} // namespace guildBossDlg
