#include "client/guilds/crossServerGVG/guildGVGWarAgainstFigureWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/request.h"
#include "base/ui/UiHyperLable.h"
#include "client/guilds/crossServerGVG/guildGVGWarBattleWindow.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"
#include "client/guilds/crossServerGVG/guildGVGWarFightData.h"
#include "client/guilds/crossServerGVG/guildGVGWarHandler.h"
#include "client/guilds/crossServerGVG/guildGVGWarHelpWin.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/guilds/guild/WarBracket.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "engine/clock.h"

using namespace NetPacketID;

namespace guildGVGWarAgainstFigureWindow {

namespace {

constexpr int CROSS_SERVER = 1;
constexpr int64_t WAITS = 1;           // the type of a round that is not open yet
constexpr int64_t FINAL = 4, OVER = 5; // rounds
constexpr int64_t DAY = 86400, HOUR = 3600, MINUTE = 60;

RoundState roundState;

std::string ownServer() { return std::to_string(playerInfo::getServerID()); }
bool isOwn(const WarMatch::Guild& guild) {
    return guild.id != 0 && guild.id == playerGuildInfo::getPlayerGuildID() && guild.serverID == ownServer();
}

int64_t secondsOfDay(const std::tm& date) { return date.tm_hour * HOUR + date.tm_min * MINUTE + date.tm_sec; }
std::tm crossServerDate() { return engine::clock::local(guildGVGWarData::getCrossServerTime()); }

// Each round is fought for a day of the cross-server's clock.
std::string timeLeft() { return formatTime((DAY - secondsOfDay(crossServerDate())) % DAY); }

// Half an hour after its midnight. The first fights are on the 25th; from then on a round that waits opens today.
int64_t startOfRound() {
    constexpr int64_t FIRST_DAY = 25, AFTER_MIDNIGHT = HOUR / 2;
    std::tm date = crossServerDate();
    int64_t midnight = ServerTime::getServerTime() - secondsOfDay(date) + (date.tm_mday >= FIRST_DAY ? 0 : DAY);
    return midnight + AFTER_MIDNIGHT;
}

class Bracket final : public WarBracket {
  public:
    explicit Bracket(bool viewOnly);

  private:
    void addControls();
    void showControls();
    void showTimeLeft();
    void enterFight();
    void askRanking();
    bool hasBye() const;

    void askBracket() override {
        sendTo(CROSS_SERVER, kGVGXDuelListID, str(ownServer()), u32(playerGuildInfo::getPlayerGuildID()));
    }
    Standings readBracket(BuffPacket& packet) override;
    void askMatch(const WarMatch& match, const Guild& first) override {
        sendTo(CROSS_SERVER, kGVGXDuelInfoID, str(first.serverID), u32(first.id), u32(match.getRound()));
    }
    Match readMatch(BuffPacket& packet) override {
        auto match = std::make_shared<GuildGVGWarFightData>();
        match->setDataX(packet);
        return match;
    }
    Ref<WarMatchWindow> openMatch(const Match& match) override {
        return guildGVGWarBattleWindow::showGuildWarBattleWindow(match);
    }

    std::string nameOf(const Guild& guild) const override;
    std::string roundText() const override;
    std::string nextRoundText() const override;

    int64_t stars_ = 0;
    bool hidesFight_ = false; // the player's guild has no part in it
    int64_t rankingAsked_ = engine::clock::deviceSeconds();
    Ref<Node> controls_ = Node::create();
    Ref<engine::Label> timeLeft_, starLabel_;
    Ref<LButton> enter_;
};

Bracket::Bracket(bool viewOnly)
    : WarBracket(kGVGXDuelListID, kGVGXDuelInfoID) {
    constexpr float HELP_FROM_RIGHT = 130, HEADER = 622;
    auto help = LButton::create("ui/common/btnHelp_upSkin.png", "ui/common/btnHelp_downSkin.png");
    help->setTapHandler(guildGVGWarHelpWin::createScene);
    panel().put(help, {panel().width() - HELP_FROM_RIGHT, HEADER - help->height() / 2});
    addControls();
    controls_->setVisible(!viewOnly);
}

void Bracket::addControls() {
    constexpr float MIDDLE = 496;
    panel().put(controls_, {0, 0}, {.z = 1});
    timeLeft_ = engine::Label::create("", {.size = FONT_SMM_SIZE});
    controls_->put(timeLeft_, {MIDDLE, 200});
    enter_ = LButton::create("ui/common/advance_upSkin.png", "ui/common/advance_downSkin.png", {},
                             text("GuildGVG_EnterFight_Label"));
    enter_->setTapHandler([this] { enterFight(); });
    controls_->put(enter_, {MIDDLE - enter_->width() / 2, 80});
    starLabel_ = engine::Label::create("", {.size = FONT_SMM_SIZE});
    controls_->put(starLabel_, {MIDDLE - 10, 50}, {.anchor = {{1, 0.5F}}});
    auto ranking =
        LButton::create("ui/common/20_upSkin.png", "ui/common/20_downSkin.png", {}, text("GuildGVG_CheckRanking"));
    ranking->setTapHandler([this] { askRanking(); });
    controls_->put(ranking, {MIDDLE + 10, 50 - ranking->height() / 2});
    showControls();
    runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { showTimeLeft(); }))));
}

void Bracket::showControls() {
    enter_->setVisible(!hidesFight_);
    enter_->setString(text(roundState.typeOpen == WAITS ? "ClanActivity_noEnter1" : "GuildGVG_EnterFight_Label"));
    starLabel_->setVisible(!hidesFight_);
    starLabel_->setText(format(text("GuildGVG_CurrentStar"), stars_));
    showTimeLeft();
}

void Bracket::showTimeLeft() {
    bool isOpen =
        guildGVGWarData::getActivityNoticeStatus() == guildGVGWarData::BRACKET && roundState.typeOpen != WAITS;
    timeLeft_->setText(isOpen ? text("GuildGVG_CountDown_Label") + timeLeft() : "");
}

void Bracket::enterFight() {
    if (hasBye())
        showMessage(text("GuildGVG_Fight_Bye"));
    else
        guildGVGWarHandler::sendChallengeListPack();
}

bool Bracket::hasBye() const {
    const int64_t round = standings().round;
    if (round < 1 || round > standings().shownRounds) // the champion has no rival, and no round either
        return false;
    const auto& places = standings().rounds[round - 1];
    auto own = std::ranges::find_if(places, isOwn);
    if (own == places.end())
        return false;
    int64_t place = own - places.begin();
    return guildAt(round, place / 2 + 1, place % 2 == 0 ? 2 : 1).id == 0;
}

void Bracket::askRanking() {
    int64_t now = engine::clock::deviceSeconds();
    if (now - rankingAsked_ <= 1)
        return;
    rankingAsked_ = now;
    guildGVGWarHandler::sendCheckRankingPack();
}

// --- What the cross-server tells

WarBracket::Standings Bracket::readBracket(BuffPacket& packet) {
    Standings news;
    int64_t stars = packet.ReadUInt32();
    bool hidesFight = packet.ReadUInt8() == 1;
    news.round = packet.ReadUInt8();
    int64_t typeOpen = packet.ReadUInt8();
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        auto& round = news.rounds.emplace_back();
        for (int64_t places = packet.ReadUInt8(); places > 0; --places) {
            Guild& guild = round.emplace_back();
            guild.id = packet.ReadUInt32();
            guild.name = packet.ReadString();
            guild.serverID = packet.ReadString();
            guild.serverName = packet.ReadString();
        }
    }
    news.shownRounds = std::min({news.round, FINAL, static_cast<int64_t>(news.rounds.size())});
    stars_ = stars;
    hidesFight_ = hidesFight;
    roundState = {typeOpen, news.round};
    showControls();
    return news;
}

std::string Bracket::nameOf(const Guild& guild) const {
    if (guild.serverName.empty() || guild.name.empty())
        return "";
    return format("<font color='%s'>%s,</font>\n<font color='%s'>%s</font>", isOwn(guild) ? "#FF0000" : "#00FF00",
                  plain(guild.serverName), isOwn(guild) ? "#FF0000" : "#FFD000", plain(guild.name));
}

std::string Bracket::roundText() const {
    int64_t round = standings().round;
    if (round == OVER) {
        std::string champion = guildAt(OVER, 1, 1).name;
        return champion.empty() ? "" : format(text("GUILD_CUR_ROUND_STATE_MSG_0_5"), champion);
    }
    if (round < 1 || round > FINAL || roundState.typeOpen == WAITS)
        return "";
    return isDecided(round) ? text("GUILD_CUR_ROUND_STATE_MSG_2_", round) : text("GuildGVG_Strong_Label", round);
}

std::string Bracket::nextRoundText() const {
    int64_t round = standings().round;
    if (round == OVER)
        return "";
    if (roundState.typeOpen != WAITS)
        return text("GuildGVG_Ongoing", round);
    int64_t start = startOfRound();
    return format(text("GuildGVG_NEXT_ROUND_START_MSG_", round), ServerTime::getServerDate(start, "%d"),
                  ServerTime::getServerDate(start, "%H:%M"));
}

Weak<Bracket> shown;

} // namespace

void showGuildWarAgainstFigureWindow(bool viewOnly) {
    closeGuildWarAgainstFigureWindow();
    roundState = {};
    auto window = openWindow<Bracket>(viewOnly);
    shown = window;
    window->begin();
}

void closeGuildWarAgainstFigureWindow() {
    if (shown)
        shown->close();
}

RoundState getTypeOpen() { return roundState; }

} // namespace guildGVGWarAgainstFigureWindow
