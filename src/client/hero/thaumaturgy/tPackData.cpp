#include "client/hero/thaumaturgy/tPackData.h"

#include "base/common/functionIds.h"
#include "base/globals.h"
#include "base/kit/entryChanged.h"
#include "client/hero/thaumaturgy/thaumaturgyData.h"
#include "client/hero/thaumaturgy/thaumaturgyLayer.h"

#include <map>

using GEnum::EFunctionId::DowerID_6;

namespace tPackData {

void receivingInfo(BuffPacket& packet) {
    std::map<int64_t, int64_t> levels;
    for (int64_t left = packet.ReadUInt16(); left > 0; --left) {
        int64_t talent = packet.ReadUInt16();
        levels[talent] = packet.ReadUInt16();
    }
    if (levels.empty())
        thaumaturgyData::clearLevels();
    for (auto [talent, level] : levels) // those that aren't named keep theirs
        thaumaturgyData::setLevel(talent, level);
    thaumaturgyData::checkAffordable();
    entryChanged(DowerID_6);
}

void ascensionTalent(BuffPacket& packet) {
    int64_t talent = packet.ReadUInt16();
    if (packet.ReadUInt8() != 0) {
        showMessage(text("TalentWindow_Refused"));
        return thaumaturgyLayer::updateTalents();
    }
    thaumaturgyData::setLevel(talent, packet.ReadUInt16());
    thaumaturgyData::updateStatus();
    thaumaturgyLayer::updateTalents();
    thaumaturgyLayer::celebrate(talent);
    entryChanged(DowerID_6);
}

} // namespace tPackData
