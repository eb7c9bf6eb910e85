#include "client/guilds/guild/guildWarSignUpForms.h"

#include "base/UiFrame/LButton.h"
#include "base/common/ServerTime.h"
#include "base/common/UtilityFunction.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/scrollingText.h"
#include "base/kit/sendAndWait.h"
#include "base/kit/spend.h"
#include "base/net/request.h"
#include "client/guilds/guild/playerGuildInfo.h"

namespace {

constexpr const char* CLOSE = "ui/common/smallClose_downSkip.png";
constexpr Rect PANEL_CENTRE{10, 10, 212, 243};

void addPanel(Node& window, Rect place) {
    window.put(engine::NineSlice::create("ui/common/sudoku2.png", PANEL_CENTRE, {place.width, place.height}),
               {place.x, place.y}, {.anchor = {{0, 0}}});
}

bool isTooLate(const std::tm& now) {
    constexpr int SUNDAY = 0, CLOSES = 20 * 60 + 50;
    return now.tm_wday == SUNDAY && now.tm_hour * 60 + now.tm_min >= CLOSES;
}

// Why the guild can't sign up, or "". One whose level is not known yet is left to the server.
std::string obstacle() {
    constexpr int64_t LOWEST_LEVEL = 2;
    if (!playerGuildInfo::hasGuild())
        return text("GUILD_WAR_SIGN_UP_NEED_JOIN_GUILD_MSG");
    if (playerGuildInfo::getPlayerGuildLevel().value_or(LOWEST_LEVEL) < LOWEST_LEVEL)
        return text("GUILD_WAR_SIGN_UP_LEVEL_2_MSG");
    return isTooLate(ServerTime::utcDate()) ? text("GUILD_WAR_SIGN_UP_BEYOND_TIME_MSG") : "";
}

} // namespace

// --- What the war is

GuildWarSignUpForm::GuildWarSignUpForm(Look look)
    : ModalWindow({.size = {790, 580}, .closeImage = CLOSE})
    , look_(std::move(look)) {
    constexpr float MARGIN = 19, INSIDE = 18;
    constexpr Rect RULES{MARGIN, 232, 752, 280}, NOTE{MARGIN, 84, 752, 141};
    panel().put(engine::Sprite::create("ui/crossServerGVG/guildGVGTitle.png"), {panel().width() / 2, 544});
    addPanel(panel(), RULES);
    panel().put(scrollingText(look_.rules, {RULES.width - 2 * INSIDE, RULES.height - 2 * INSIDE}),
                {RULES.x + INSIDE, RULES.y + INSIDE});
    addPanel(panel(), NOTE);
    panel().put(look_.note, {NOTE.x + NOTE.width / 2, NOTE.y + NOTE.height / 2}, {.anchor = {{0.5F, 0.5F}}});
    addButtons();
    readWhile(*this, look_.signUpId, [this](BuffPacket& packet) { receiveResult(packet.ReadUInt8()); });
}

void GuildWarSignUpForm::addButtons() {
    constexpr float Y = 49, BESIDE = 235;
    const float middle = panel().width() / 2;
    auto add = [&](const Ref<LButton>& button, float x) {
        panel().put(button, {x - button->width() / 2, Y - button->height() / 2});
    };
    auto list = LButton::create("ui/guild/btns0.png", "ui/guild/btns1.png", {}, text("ClanActivity_clanBatSeeScedule"));
    list->setTapHandler(look_.openList);
    add(list, middle - BESIDE);

    signUp_ = LButton::create(
        "ui/common/redBtn0.png",
        {.down = "ui/common/redBtn1.png", .caption = text("ClanActivity_butEnter6"), .greyDisabled = true});
    signUp_->setTapHandler([this] { signUp(); });
    add(signUp_, middle);

    auto bracket =
        LButton::create("ui/guild/btns0.png", "ui/guild/btns1.png", {}, text("ClanActivity_clanBatCheckInfo"));
    bracket->setTapHandler([this, open = look_.openBracket] {
        close();
        open();
    });
    add(bracket, middle + BESIDE);
}

void GuildWarSignUpForm::showSignedUp() {
    isSignedUp_ = true;
    signUp_->setEnabled(false);
    signUp_->setString(look_.signedUp);
}

void GuildWarSignUpForm::showClosed() { signUp_->setEnabled(false); }

void GuildWarSignUpForm::signUp() {
    if (const std::string reason = obstacle(); !reason.empty())
        return showMessage(reason);
    showMessage(format(text("MyClan_SureSpend"), UtilityFunction::numFormat(look_.fee)),
                {.owner = this, .confirm = [this] { pay(); }});
}

void GuildWarSignUpForm::pay() {
    if (!canPay(Purse::Gold, look_.fee))
        return signUp_->setEnabled(!look_.staysOffWithoutGold);
    signUp_->setEnabled(false);
    isSent_ = true;
    sendAndWait(
        *signUp_, look_.signUpId, [id = look_.signUpId] { sendRequest(id, u8(0)); },
        [this] { signUp_->setEnabled(!isSignedUp_); });
}

void GuildWarSignUpForm::receiveResult(int64_t result) {
    constexpr int64_t SIGNED_UP = 0, ALREADY = 1;
    if (!isSent_)
        return;
    if (result == SIGNED_UP || result == ALREADY)
        showSignedUp();
    showMessage(text(result == SIGNED_UP ? "GUILD_WAR_SIGN_UP_SUCCESS"
                     : result == ALREADY ? "GUILD_WAR_ALREADY_SIGN_UP"
                                         : "GUILD_WAR_SIGN_UP_REFUSED"));
}

// --- Who takes part

namespace {
constexpr Rect TABLE{21, 150, 757, 381};
constexpr Size ROW{TABLE.width, 40};
} // namespace

GuildWarSignUpList::GuildWarSignUpList(const Look& look)
    : ModalWindow({.size = {800, 620}, .closeImage = CLOSE, .scale = FSS(0.9F)})
    , columns_(look.columns) {
    constexpr float HEADINGS = 505, ROWS = 320, TIP = 122;
    panel().put(engine::Sprite::create("ui/guild/guildWarSignUpListWindowTitle_background.png"),
                {panel().width() / 2, 576});
    addPanel(panel(), TABLE);
    for (const Column& column : columns_)
        putLine(panel(), column.heading, {column.x, HEADINGS}, column.width, FONT_SMM_SIZE, ccLYELLOW);
    list_ = native::ZQDataList::create({ROW.width, ROWS}, ROW, false);
    panel().put(list_, {TABLE.x, TABLE.y + 10});
    putLine(panel(), look.tip, {panel().width() / 2, TIP}, TABLE.width, FONT_SMM_SIZE, ccMWHITE);

    auto ok = LButton::create("ui/common/redBtn0.png", "ui/common/redBtn1.png", {}, text("Common_comfirm"));
    ok->setTapHandler([this] { close(); });
    panel().put(ok, {(panel().width() - ok->width()) / 2, 40});

    readWhile(*this, look.listId, [this, read = look.read](BuffPacket& packet) {
        for (const auto& row : read(packet))
            if (listed_.insert(row).second) // one that was closed before may have asked for the same
                addRow(row);
        list_->reloadData(); // once for all: there may be thousands
    });
    askWhile(
        *this,
        [this, client = look.client, id = look.listId] {
            list_->removeAll();
            listed_.clear();
            sendTo(client, id, u8(0));
        },
        look.client == 0 ? Server::Game : Server::Cross);
}

void GuildWarSignUpList::addRow(const std::vector<std::string>& row) {
    auto item = native::ZQDataListItem::create();
    for (size_t i = 0; i < columns_.size(); ++i)
        putLine(*item, row[i], {columns_[i].x - TABLE.x, ROW.height / 2}, columns_[i].width);
    list_->addDataItem(item);
}
