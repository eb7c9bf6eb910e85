#include "client/battle/player/GameMonster.h"

#include "base/common/GEnum.h"

namespace {
constexpr float CHASING_SPEED = 400; // points of the fitted screen, a second
} // namespace

Ref<GameMonster> GameMonster::create(const FigureLook& look, Vec2 place) {
    auto monster = engine::make<GameMonster>(look, place);
    monster->draw();
    monster->standAt(place);
    return monster;
}

GameMonster::GameMonster(const FigureLook& look, Vec2 place)
    : GamePlayer(look)
    , place_(place) {
    velocity_ = FS(CHASING_SPEED);
}

int64_t GameMonster::standSection() const { return GEnum::EPlayerAction::BattleStand; }

void GameMonster::AutoRun() {
    auto dice = [](int64_t lowest, int64_t highest) { return static_cast<float>(randomBetween(lowest, highest)); };
    float x = FSX(dice(-100, 100)), y = FSY(dice(-130, 20));
    moveTo(place_ + Vec2{x, y} * FS());
}

void GameMonster::FindPlayer(Vec2 point) {
    moveTo(point);
    finding_ = true;
}

void GameMonster::StandAction() {
    GamePlayer::StandAction();
    finding_ = false;
}
