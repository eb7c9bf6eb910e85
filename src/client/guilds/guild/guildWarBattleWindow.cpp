#include "client/guilds/guild/guildWarBattleWindow.h"

#include "base/common/GameString.h"
#include "base/net/request.h"
#include "base/ui/UiHyperLable.h"
#include "base/ui/UiLabel.h"
#include "client/guilds/guild/guildWarAgainstFigureWindow.h"
#include "client/guilds/guild/packetIds.h"
#include "client/people/playerView/selectTip.h"

namespace guildWarBattleWindow {

namespace {

constexpr int64_t GROUND = 9998;

class MatchWindow final : public WarMatchWindow {
  public:
    using WarMatchWindow::WarMatchWindow;

  private:
    Ref<Node> nameOf(const WarMatch::Player& player) override {
        auto link = UiLabel::labelWithLink(shortened(player.name), ccf(FONT_NAME, FONT_SMMM_SIZE, ccSKYBLUE, {}, true));
        link->onTap([self = link.get(), id = player.id, name = player.name] {
            selectTip::createTip(*self, id, name, guildWarAgainstFigureWindow::closeGuildWarAgainstFigureWindow, true);
        });
        return link;
    }
    std::string storyOf(const WarMatch::Fight& fight) const override {
        return format(text("GUILD_DEFEAT_MSG"), plain(fight.winPlayerName), plain(fight.losePlayerName));
    }
    int64_t askReplay(const std::string& fightId) override {
        sendRequest(NetPacketID::PID_GUILD_2264, u32(std::stoll(fightId)));
        return GROUND;
    }
};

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

} // namespace guildWarBattleWindow
