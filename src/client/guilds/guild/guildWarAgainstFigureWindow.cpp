#include "client/guilds/guild/guildWarAgainstFigureWindow.h"

#include "base/common/GameString.h"
#include "base/kit/readWhile.h"
#include "base/net/request.h"
#include "base/ui/UiHyperLable.h"
#include "client/guilds/guild/GuildWarFightData.h"
#include "client/guilds/guild/WarBracket.h"
#include "client/guilds/guild/guildWarBattleWindow.h"
#include "client/guilds/guild/packetIds.h"
#include "client/world/worldBoss/dailyDlg.h"

using namespace NetPacketID;

namespace guildWarAgainstFigureWindow {

namespace {

constexpr int64_t FINAL = 4, OVER = 5; // rounds

class Bracket final : public WarBracket {
  public:
    Bracket()
        : WarBracket(PID_GUILD_2262, PID_GUILD_2263) {
        readWhile(*this, PID_GUILD_2261, [this](BuffPacket& packet) {
            int64_t round = packet.ReadUInt8() + 1;
            isStarting_ = true;
            setRound(round);
            askBracket();
        });
    }

  private:
    void askBracket() override { sendRequest(PID_GUILD_2262, u8(0)); }
    Standings readBracket(BuffPacket& packet) override;
    void askMatch(const WarMatch& match, const Guild&) override {
        sendRequest(PID_GUILD_2263, u8(match.getRound() - 1), u8(match.getGroup() - 1));
    }
    Match readMatch(BuffPacket& packet) override {
        auto match = std::make_shared<GuildWarFightData>();
        match->setData(packet);
        return match;
    }
    Ref<WarMatchWindow> openMatch(const Match& match) override {
        return guildWarBattleWindow::showGuildWarBattleWindow(match);
    }

    std::string nameOf(const Guild& guild) const override { return plain(guild.name); }
    std::string roundText() const override;
    std::string nextRoundText() const override { return text("GUILD_NEXT_ROUND_START_MSG_", standings().round); }

    bool isStarting_ = false; // the round's bracket has not come yet
};

WarBracket::Standings Bracket::readBracket(BuffPacket& packet) {
    Standings news;
    news.round = packet.ReadUInt8();
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        auto& round = news.rounds.emplace_back();
        for (int64_t places = packet.ReadUInt8(); places > 0; --places) {
            Guild& guild = round.emplace_back();
            guild.id = packet.ReadUInt32();
            guild.name = packet.ReadString();
        }
    }
    // The list of the next round comes with the matches of this one.
    news.shownRounds = std::min(news.round < std::ssize(news.rounds) ? news.round : news.round - 1, FINAL);
    isStarting_ = false;
    if (news.round == OVER) // who has slept through its end would find no way to the next sign-up
        dailyDlg::ended(&dailyDlg::DailyState::guildBattle);
    return news;
}

std::string Bracket::roundText() const {
    int64_t round = standings().round;
    if (round == OVER && !isStarting_) {
        std::string champion = guildAt(OVER, 1, 1).name;
        return champion.empty() ? "" : format(text("GUILD_CUR_ROUND_STATE_MSG_0_5"), champion);
    }
    if (round < 1 || round > FINAL)
        return "";
    return isStarting_ || !isDecided(round) ? text("GUILD_CUR_ROUND_STATE_MSG_1_", round)
                                            : text("GUILD_CUR_ROUND_STATE_MSG_2_", round);
}

Weak<Bracket> shown;

} // namespace

void showGuildWarAgainstFigureWindow() {
    closeGuildWarAgainstFigureWindow();
    auto window = openWindow<Bracket>();
    shown = window;
    window->begin();
}

void closeGuildWarAgainstFigureWindow() {
    if (shown)
        shown->close();
}

} // namespace guildWarAgainstFigureWindow
