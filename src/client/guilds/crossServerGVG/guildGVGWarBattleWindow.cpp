#include "client/guilds/crossServerGVG/guildGVGWarBattleWindow.h"

#include "base/common/GameString.h"
#include "base/net/request.h"
#include "base/ui/UiHyperLable.h"
#include "client/guilds/crossServerGVG/guildGVGWarAgainstFigureWindow.h"
#include "client/guilds/crossServerGVG/packetIds.h"

namespace guildGVGWarBattleWindow {

namespace {

constexpr int64_t GROUND = 9996;

class MatchWindow final : public WarMatchWindow {
  public:
    using WarMatchWindow::WarMatchWindow;

  private:
    Ref<Node> nameOf(const WarMatch::Player& player) override {
        auto label = engine::Label::create(shortened(player.name), {.size = FONT_SMMM_SIZE});
        label->setColor({0, 174, 239});
        return label;
    }
    std::string storyOf(const WarMatch::Fight& fight) const override;
    int64_t askReplay(const std::string& fightId) override {
        bool isOfBracket = match().getRound() != 0;
        sendTo(1, NetPacketID::kGVGCheckReportID, u8(isOfBracket ? 1 : 0), str(fightId));
        return GROUND;
    }
    std::string whyNoFights() const override {
        constexpr int64_t WAITS = 1, OVER = 5;
        auto [typeOpen, round] = guildGVGWarAgainstFigureWindow::getTypeOpen();
        return typeOpen == WAITS && round != OVER ? text("GuildGVG_ExtractData") : "";
    }
};

std::string MatchWindow::storyOf(const WarMatch::Fight& fight) const {
    auto named = [](const std::string& server, const std::string& name) {
        return server.empty() ? " " : plain(server + "," + name);
    };
    std::string winner = named(fight.winServerName, fight.winPlayerName);
    std::string loser = named(fight.loseServerName, fight.losePlayerName);
    if (!fight.gainStarNum)
        return format(text("GuildGVG_WeedOut_DEFEAT_MSG"), winner, loser);
    return fight.selfWin ? format(text("GuildGVG_DEFEAT_MSG"), winner, loser, *fight.gainStarNum)
                         : format(text("GuildGVG_BeWeedOut_MSG"), loser, winner);
}

Weak<MatchWindow> shown;

} // namespace

Ref<WarMatchWindow> showGuildWarBattleWindow(std::shared_ptr<const WarMatch> match) {
    auto window = openWindow<MatchWindow>(std::move(match));
    shown = window;
    window->refresh();
    return window;
}

void closeGuildWarBattleWindow() {
    if (shown)
        shown->close();
}

} // namespace guildGVGWarBattleWindow
