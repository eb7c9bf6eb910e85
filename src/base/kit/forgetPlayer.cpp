#include "base/kit/forgetPlayer.h"

#include "engine/log.h"

#include <vector>

namespace {
std::vector<void (*)()>& all() {
    static std::vector<void (*)()> functions;
    return functions;
}
} // namespace

ForgetsPlayer::ForgetsPlayer(void (*forget)()) { all().push_back(forget); }

void forgetPlayer() {
    for (auto forget : all())
        engine::guarded("forgetting the former player", forget);
}
