#include "base/kit/gainNumber.h"

#include <cstdlib>

Ref<Node> gainNumber(int64_t gain) {
    constexpr float SIGN = 20, DIGIT = 16;
    auto number = Node::create();
    auto sign = engine::Sprite::create("ui/battle/add.png");
    sign->setScale(0.5F);
    sign->setFlippedY(gain < 0);
    number->put(sign, {SIGN / 2, 0});
    float x = SIGN;
    for (char digit : std::to_string(std::abs(gain))) {
        number->put(engine::Sprite::create(std::string("ui/battle/jiaxue") + digit + ".png"), {x + DIGIT / 2, 0});
        x += DIGIT;
    }
    return number;
}
