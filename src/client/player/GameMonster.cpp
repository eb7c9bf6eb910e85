#include "client/player/GameMonster.h"

#include "client/common/GEnum.h"

#include <random>

namespace {
constexpr float CHASING_SPEED = 400; // points of the fitted screen, a second

float randomBetween(int from, int to) {
    static std::mt19937 random{std::random_device{}()};
    return static_cast<float>(std::uniform_int_distribution(from, to)(random));
}
} // namespace

Ref<GameMonster> GameMonster::create(const FigureLook& look, Vec2 place) {
    auto monster = engine::make<GameMonster>(look, place);
    monster->draw();
    monster->setPosition(place);
    return monster;
}

GameMonster::GameMonster(const FigureLook& look, Vec2 place)
    : GamePlayer(look)
    , place_(place) {
    velocity_ = FS(CHASING_SPEED);
}

int64_t GameMonster::standSection() const { return GEnum::EPlayerAction::BattleStand; }

void GameMonster::AutoRun() {
    moveTo(place_ + Vec2{FSX(randomBetween(-100, 100)), FSY(randomBetween(-130, 20))} * FS());
}

void GameMonster::FindPlayer(Vec2 point) {
    moveTo(point);
    finding_ = true;
}

void GameMonster::StandAction() {
    GamePlayer::StandAction();
    finding_ = false;
}
