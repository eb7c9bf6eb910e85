#include "base/kit/popIn.h"

void popIn(engine::Node& star, double after) {
    constexpr float LARGE = 5, TURN = 60;
    constexpr double FLIGHT = 0.3;
    float scale = star.scale();
    star.setScale(LARGE * scale);
    star.setRotation(-TURN);
    star.setOpacity(0);
    using namespace engine;
    star.runAction(act::sequence(
        act::delay(after), act::spawn(act::scaleTo(FLIGHT, scale), act::fadeIn(FLIGHT), act::rotateBy(FLIGHT, TURN))));
}
