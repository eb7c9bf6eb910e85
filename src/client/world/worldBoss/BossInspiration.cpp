#include "client/world/worldBoss/BossInspiration.h"

#include "base/common/Event.h"
#include "base/common/buffs.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "client/world/escort/escortData.h"

static int64_t inspired = 0;
static const ForgetsPlayer forgets([] { inspired = 0; });

int64_t inspireValue() { return inspired; }

void receiveInspire(BuffPacket& packet) {
    enum : int64_t { ESCORT, WORLD_BOSS, FACTION };
    int64_t kind = packet.ReadUInt8();
    if (kind > FACTION)
        return;
    bool on = packet.ReadUInt8() == 1;
    int64_t value = on ? packet.ReadUInt8() : 0;
    if (kind == FACTION)
        playerInfo::dispatchEvent(Event::Event_FactionInspired, std::pair(on, value));
    if (!on)
        return;
    if (kind == ESCORT)
        escortData::setGuWu(value);
    if (kind == WORLD_BOSS) {
        inspired = value;
        setBuff(INSPIRE, value == 0 ? "" : format(text("BuffTipe_Inspire"), value));
    }
}

void receiveInspireEnd(BuffPacket&) {
    inspired = 0;
    setBuff(INSPIRE, "");
}
