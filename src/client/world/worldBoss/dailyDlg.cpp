#include "client/world/worldBoss/dailyDlg.h"

#include "base/UiFrame/screenBanner.h"
#include "base/common/GameString.h"
#include "base/common/functionIds.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"

#include <utility>

namespace dailyDlg {

namespace {

std::optional<DailyState> state;
bool hasBegun = false;
const ForgetsPlayer forgets([] { hasBegun = false; });

void start(bool DailyState::*activity, const std::string& notice) {
    if (activity)
        state.emplace(today()).*activity = true;
    screenNotice(notice);
}

} // namespace

// Its hours and levels have no reader: what runs is told by each start and end.
void dailyActPacket(BuffPacket&) {
    if (!state)
        state.emplace();
}

void dailyActStart(BuffPacket& packet) {
    hasBegun = true;
    enum Kind { MorningBoss, AfternoonBoss, Faction, FactionSoon, GuildBoss, GuildBattle };
    switch (packet.ReadUInt8()) {
    case MorningBoss:
        start(&DailyState::morningBoss, text("Activity_morningBoss"));
        return entryChanged(GEnum::EFunctionId::SignPicsID_14);
    case AfternoonBoss:
        start(&DailyState::afternoonBoss, text("Activity_afternoonBoss"));
        return entryChanged(GEnum::EFunctionId::SignPicsID_14);
    case Faction:
        return start(&DailyState::factionBattle, text("FACTION_ACTION_START"));
    case FactionSoon:
        return start(nullptr, text("FACTION_ACTION_BE_START"));
    case GuildBoss:
        return start(&DailyState::guildBoss, text("Activity_clanBossStart"));
    case GuildBattle:
        return start(&DailyState::guildBattle, text("Activity_clanBatStart"));
    }
}

std::optional<DailyState> dailyState() { return state; }
bool hasStarted() { return hasBegun; }

void ended(bool DailyState::*activity) {
    if (state && std::exchange(*state.*activity, false))
        entryChanged(GEnum::EFunctionId::SignPicsID_14); // it no longer calls
}

} // namespace dailyDlg
