#include "client/items/backpack/trainingData.h"

#include "base/kit/forgetPlayer.h"

#include <map>

namespace trainingData {

namespace {
std::map<int64_t, Attributes> trained;
Attempt last;

const ForgetsPlayer forgets([] {
    trained.clear();
    last = {};
});
} // namespace

const Attributes* of(int64_t heroId) {
    auto hero = trained.find(heroId);
    return hero == trained.end() ? nullptr : &hero->second;
}

int64_t capAt(int64_t heroLevel) { return 20 + 4 * heroLevel; }

void receive(BuffPacket& packet) {
    std::map<int64_t, Attributes> told;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        Attributes& values = told[packet.ReadUInt16()];
        for (int64_t& value : values)
            value = packet.ReadUInt16();
    }
    for (auto& [id, values] : told)
        trained[id] = values;
}

const Attempt& attempt() { return last; }

void receiveAttempt(BuffPacket& packet) {
    Attempt told{.heroId = packet.ReadUInt16()};
    for (int64_t& change : told.changes)
        change = packet.ReadInt16();
    last = told;
}

void forgetAttempt() { last.heroId = 0; }

} // namespace trainingData
