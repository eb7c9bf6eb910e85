#include "client/arena/arenaLayer.h"

#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/unbuilt.h"

namespace arenaLayer {

namespace {

const Hears challenges(playerInfo::events(), std::to_string(GEnum::EFunctionConfig::ArenaChallenge), [] {
    if (IsInit())
        changeTimesLabel();
});

} // namespace

bool IsInit() { return unbuilt<bool>("arenaLayer.IsInit"); }
void changeTimesLabel() { unbuilt("arenaLayer.changeTimesLabel"); }

} // namespace arenaLayer
