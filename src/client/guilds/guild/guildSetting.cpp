#include "client/guilds/guild/guildSetting.h"

#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/spend.h"
#include "base/ui/UiHyperLable.h"
#include "base/ui/UiRadioList.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/guildBossDlg.h"
#include "client/guilds/guild/guildScene.h"
#include "client/guilds/guild/myGuild.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "native/ZQGraySprite.h"
#include "native/ZQTextField.h"

namespace settingDlg {

namespace {

enum Page { ACTIVITIES, QUIT, TEXTS, IMPEACH, TRANSFER, DISMISS };

class SettingDlg : public ModalWindow {
  public:
    explicit SettingDlg(myGuildDlg& guild);

  private:
    static constexpr Size PAGE{730, 270};

    // --- The pages
    void addTabs();
    void addWords(Page page, const std::string& words);
    void addBoss();
    void addTexts();
    void addDeputies();

    // --- The button under them
    void showAction();
    void act();
    void quit();
    void saveTexts();
    void impeach();
    void transfer();
    void dismiss();

    myGuildDlg& guild_;
    Ref<TabRow> tabs_;
    Ref<LButton> action_;
    Ref<native::ZQTextField> bulletin_, introduction_;
    std::vector<GuildMember> deputies_ = playerGuildInfo::getPlayerGuildCoChairmanInfoList();
    size_t successor_ = 0; // of these
};
Weak<SettingDlg> shown;

bool isChairmanLongAway() {
    constexpr int64_t DAY = 86400, LONG = 7;
    const GuildDetail& guild = playerGuildInfo::getPlayerGuildDetail();
    return std::ranges::any_of(guild.members, [&](const GuildMember& member) {
        return guild.isChairman(member.id) && (ServerTime::getServerTime() - member.lastLoginTime) / DAY > LONG;
    });
}

SettingDlg::SettingDlg(myGuildDlg& guild)
    : ModalWindow({.title = text("MyClan_option")})
    , guild_(guild) {
    constexpr Vec2 CORNER{30, 100};
    constexpr float ACTION_Y = 30;
    panel().put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, PAGE), CORNER,
                {.anchor = {{0, 0}}});
    addTabs();
    panel().put(tabs_, CORNER + Vec2{0, PAGE.height});
    addBoss();
    addWords(QUIT, text("MyClan_QuitText"));
    addTexts();
    addWords(IMPEACH, text("MyClan_ImpeachText"));
    addDeputies();
    addWords(DISMISS, text("MyClan_dismissText"));

    action_ = LButton::create("ui/common/invite_upSkin.png", {.down = "ui/common/invite_downSkin.png", .caption = " "});
    action_->setTapHandler([this] { act(); });
    panel().put(action_, {CORNER.x + (PAGE.width - action_->width()) / 2, ACTION_Y});

    tabs_->choose(playerGuildInfo::isPlayerChairman() ? ACTIVITIES : QUIT);
}

// --- The pages

void SettingDlg::addTabs() {
    const bool isChairman = playerGuildInfo::isPlayerChairman();
    const bool isOfficer = isChairman || playerGuildInfo::isPlayerCoChairman();
    auto show = [this] { showAction(); };
    tabs_ = TabRow::create({{text("MyClan_action"), show, isChairman},
                            {text("MyClan_quit"), show, !isChairman},
                            {text("MyClan_setClan"), show, isOfficer},
                            {text("MyClan_impeach"), show, !isChairman},
                            {text("MyClan_zrClan"), show, isChairman},
                            {text("MyClan_jsClan"), show, isChairman}},
                           pageTabs(PAGE));
}

void SettingDlg::addWords(Page page, const std::string& words) {
    constexpr float MARGIN = 40;
    tabs_->page(page).put(
        engine::Label::create(words, {.size = FONT_SMM_SIZE}, {PAGE.width - 2 * MARGIN, 0}, engine::Align::Center),
        {PAGE.width / 2, PAGE.height / 2});
}

void SettingDlg::addBoss() {
    constexpr int64_t LEVEL = 4; // of the guild
    constexpr Vec2 ICON{PAGE.width / 2, 190};
    constexpr float TITLE_Y = 124, BUTTON_Y = 36;
    const std::string icon = "ui/SignPics/n/icon3_disabledSkin.png";
    const bool isOpen = playerGuildInfo::getPlayerGuildLevel().value_or(0) >= LEVEL;
    Node& page = tabs_->page(ACTIVITIES);
    page.put(isOpen ? engine::Sprite::create(icon) : Ref<engine::Sprite>(native::ZQGraySprite::create(icon)), ICON);
    putLine(page, text("MyClan_guildBoss"), {ICON.x, TITLE_Y}, PAGE.width, FONT_SMM_SIZE, ccLYELLOW);
    if (!isOpen)
        return;
    auto set = LButton::create("ui/common/tongyong_upSkin.png",
                               {.down = "ui/common/tongyong_downSkin.png", .caption = text("MyClan_setClan")});
    set->setTapHandler(guildBossDlg::show);
    page.put(set, {ICON.x - set->width() / 2, BUTTON_Y});
}

void SettingDlg::addTexts() {
    constexpr Size FIELD{350, 110};
    constexpr int LONGEST = 50;
    constexpr float GAP = 10, CAPTION_Y = 214, FIELD_Y = 130;
    float middle = GAP / 2 + FIELD.width / 2 + 5;
    auto addField = [&](const std::string& caption, const std::string& present) {
        putLine(tabs_->page(TEXTS), caption, {middle, CAPTION_Y}, FIELD.width, FONT_SMM_SIZE, ccLYELLOW);
        auto field = native::ZQTextField::create("", "", FONT_SMM_SIZE);
        field->setAreaSize(FIELD.width, FIELD.height);
        field->setInputMaxLength(LONGEST);
        field->setInpuntText(present);
        tabs_->page(TEXTS).put(field, {middle, FIELD_Y});
        middle += FIELD.width + GAP;
        return field;
    };
    bulletin_ = addField(text("MyClan_clanBulletins"), playerGuildInfo::getPlayerGuildInfo1());
    introduction_ = addField(text("MyClan_clanIntro"), playerGuildInfo::getPlayerGuildInfo2());
}

void SettingDlg::addDeputies() {
    constexpr Color3 CHOSEN{255, 233, 109};
    if (deputies_.empty())
        return addWords(TRANSFER, text("MyClan_notCochairman"));
    std::vector<std::string> names;
    for (const GuildMember& deputy : deputies_)
        names.push_back(deputy.name);
    auto choice = UiRadioList::create(names, [this](int chosen) { successor_ = chosen - 1; });
    choice->setColors(CHOSEN, ccGRAY);
    tabs_->page(TRANSFER).put(choice, {(PAGE.width - choice->width()) / 2, (PAGE.height - choice->height()) / 2});
}

// --- The button under them

void SettingDlg::showAction() {
    constexpr int64_t SMALL = 2;
    struct Action {
        const char* caption;
        bool isOffered;
    };
    const Action actions[] = {{"MyClan_setClan", false},
                              {"MyClan_quit", true},
                              {"MyClan_setClan", true},
                              {"MyClan_impeach", isChairmanLongAway()},
                              {"MyClan_zrClan", !deputies_.empty()},
                              {"MyClan_jsClan", playerGuildInfo::getPlayerGuildLevel().value_or(0) <= SMALL}};
    const Action& action = actions[tabs_->chosen()];
    action_->setString(text(action.caption));
    action_->setVisible(action.isOffered);
    for (const auto& field : {bulletin_, introduction_})
        field->setVisible(tabs_->chosen() == TEXTS); // a hidden one lets the keyboard go
}

void SettingDlg::act() {
    switch (tabs_->chosen()) {
    case QUIT:
        return quit();
    case TEXTS:
        return saveTexts();
    case IMPEACH:
        return impeach();
    case TRANSFER:
        return transfer();
    default:
        return dismiss();
    }
}

void SettingDlg::quit() {
    const bool isAtWar = guildGVGWarData::getActivityNoticeStatus() != guildGVGWarData::CLOSED;
    showMessage(text(isAtWar ? "GuildGVG_QuitGuild_Tip" : "MyClan_ConfirmQuit"),
                {.owner = this, .confirm = guildScene::quitGuild}); // this one goes with the guild's
}

void SettingDlg::saveTexts() {
    const std::string &bulletin = bulletin_->getInputText(), &introduction = introduction_->getInputText();
    GuildDataRequestHandler::requestSetGuildInfo(bulletin, introduction);
    playerGuildInfo::setPlayerGuildTexts(bulletin, introduction);
    guild_.showBulletin();
}

void SettingDlg::impeach() {
    constexpr int64_t PRICE = 200;
    spend({.owner = this,
           .question = text("MyClan_ConfirmImpeach"),
           .price = PRICE,
           .answer = NetPacketID::PID_GUILD_2211,
           .send = GuildDataRequestHandler::requestImpeach});
}

void SettingDlg::transfer() {
    const GuildMember& deputy = deputies_[successor_];
    showMessage(format(text("MyClan_ConfirmTransfer"), plain(deputy.name)),
                {.owner = this, .confirm = [id = deputy.id] { GuildDataRequestHandler::requestTransferGuild(id); }});
}

void SettingDlg::dismiss() {
    showMessage(text("MyClan_ConfirmDismiss"), {.owner = this, .confirm = [this] {
                                                    close();
                                                    GuildDataRequestHandler::requestDismiss();
                                                }});
}

} // namespace

void show(myGuildDlg& guild) { shown = openWindow<SettingDlg>(guild); }

void free() {
    guildBossDlg::free();
    if (shown)
        shown->close();
}

} // namespace settingDlg
