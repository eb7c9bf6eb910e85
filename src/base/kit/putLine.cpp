#include "base/kit/putLine.h"

engine::Label& putLine(Node& on, const std::string& words, Vec2 place, float width, float size, Color3 color,
                       Vec2 anchor) {
    auto line = engine::Label::create("", {.size = size});
    line->setColor(color);
    setLine(*line, words, width);
    return on.put(line, place, {.anchor = anchor});
}

void setLine(engine::Label& line, const std::string& words, float width) {
    line.setText(words);
    line.setScale(std::min(1.0F, width / std::max(1.0F, line.width())));
}

void strikeOut(engine::Label& line) {
    constexpr float THICKNESS = 2;
    constexpr engine::Color4 RED{228, 60, 40, 255};
    const float middle = line.height() / 2;
    line.addChild(engine::Line::create({0, middle}, {line.width(), middle}, THICKNESS, RED));
}
