// A line of text that is drawn smaller where it would be wider than its place:
//     putLine(panel, good.goodName, {middle, 95}, 180, FONT_SMM_SIZE, ccLYELLOW);
#pragma once

#include "base/lib/Common.h"

engine::Label& putLine(Node& on, const std::string& words, Vec2 place, float width, float size = FONT_SMM_SIZE,
                       Color3 color = ccWHITE, Vec2 anchor = {0.5F, 0.5F});
void setLine(engine::Label& line, const std::string& words, float width); // another text in it
void strikeOut(engine::Label& line);                                      // as an old price is, once it has its text
