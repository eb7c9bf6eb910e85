#include "client/hero/birthChart/horoscopeData.h"

#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"

#include <algorithm>

namespace horoscopeData {

namespace {

std::map<int64_t, Horoscopes> owned; // by owner

const ForgetsPlayer forgets([] { owned.clear(); });

int64_t placesOf(int64_t owner) { return owner == BAG ? BAG_CELLS : HERO_SLOTS; }

std::vector<HoroscopeRecord> readRecords(BuffPacket& packet) {
    std::vector<HoroscopeRecord> records;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t pos = packet.ReadUInt8(), id = packet.ReadUInt32(), templateId = packet.ReadUInt32();
        records.push_back({pos, id, templateId, packet.ReadUInt32()});
    }
    return records;
}

// In the bag, those whose place is taken go where nobody else is meant to be.
Horoscopes arranged(int64_t owner, const std::vector<HoroscopeRecord>& records) {
    Horoscopes placed;
    std::vector<HoroscopeRecord> others;
    for (const HoroscopeRecord& record : records)
        if (record.pos >= placesOf(owner) || !placed.emplace(record.pos, record).second)
            others.push_back(record);
    if (owner != BAG)
        return placed;
    int64_t pos = 0;
    for (HoroscopeRecord& record : others) {
        while (placed.contains(pos))
            ++pos;
        if (pos == BAG_CELLS)
            break;
        record.pos = pos;
        placed[pos] = record;
    }
    return placed;
}

// Takes them from whoever had them; a server may tell of a move by the new place alone. Returns the ids of the others.
std::vector<int64_t> take(const std::vector<HoroscopeRecord>& records) {
    std::vector<int64_t> fresh;
    for (const HoroscopeRecord& record : records) {
        size_t found = 0;
        for (auto& [owner, horoscopes] : owned)
            found += std::erase_if(horoscopes, [&](auto& other) { return other.second.id == record.id; });
        if (found == 0)
            fresh.push_back(record.id);
    }
    return fresh;
}

void tell(const Change& change) { playerInfo::dispatchEvent(CHANGED, change); }

} // namespace

const Horoscopes& of(int64_t owner) {
    static const Horoscopes none;
    auto found = owned.find(owner);
    return found == owned.end() ? none : found->second;
}

bool isBagFull() { return static_cast<int64_t>(of(BAG).size()) >= BAG_CELLS; }

void receiveWorn(BuffPacket& packet) {
    std::map<int64_t, Horoscopes> told;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        int64_t hero = packet.ReadUInt32();
        told[hero] = arranged(hero, readRecords(packet));
    }
    told[BAG] = std::move(owned[BAG]);
    owned = std::move(told);
}

void receiveList(BuffPacket& packet) {
    Change change{Change::Listed, packet.ReadUInt32(), {}};
    const std::vector<HoroscopeRecord> records = readRecords(packet);
    change.ids = take(records);
    owned[change.owner] = arranged(change.owner, records);
    tell(change);
}

void receiveAdded(BuffPacket& packet) {
    Change change{Change::Added, packet.ReadUInt32(), {}};
    std::vector<HoroscopeRecord> records = readRecords(packet);
    change.ids = take(records);
    for (auto& [pos, other] : owned[change.owner])
        records.push_back(other);
    owned[change.owner] = arranged(change.owner, records);
    tell(change);
}

void receiveGone(BuffPacket& packet) {
    Change change{Change::Gone, packet.ReadUInt32(), {}};
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        change.ids.push_back(packet.ReadUInt32());
    if (auto horoscopes = owned.find(change.owner); horoscopes != owned.end())
        std::erase_if(horoscopes->second, [&](auto& horoscope) {
            return std::find(change.ids.begin(), change.ids.end(), horoscope.second.id) != change.ids.end();
        });
    tell(change);
}

void receiveFragments(BuffPacket& packet) {
    playerInfo::setFragmentNum(packet.ReadUInt32());
    playerInfo::dispatchEvent(FRAGMENTS);
}

} // namespace horoscopeData
