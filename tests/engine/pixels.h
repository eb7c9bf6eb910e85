// A stage whose picture can be looked at, point by point.
#pragma once

#include "engine/stage.h"

#include "engine/texture.h"
#include "engine/window.h"

#include <SDL.h>
#include <ostream>

namespace engine {
inline void PrintTo(Color4 color, std::ostream* out) {
    *out << fmt::format("({}, {}, {}, {})", color.r, color.g, color.b, color.a);
}
} // namespace engine

class PixelTest : public StageTest {
  protected:
    static constexpr engine::Color4 BLACK{0, 0, 0}, WHITE{255, 255, 255}, RED{255, 0, 0}, GREEN{0, 255, 0},
        BLUE{0, 0, 255}, YELLOW{255, 255, 0};

    // What the screen shows there, counted from its lower left corner.
    static engine::Color4 at(int x, int y) {
        const SDL_Rect point{x, static_cast<int>(engine::screenSize().height) - 1 - y, 1, 1};
        uint8_t p[4] = {};
        SDL_RenderReadPixels(engine::renderer(), &point, SDL_PIXELFORMAT_RGBA32, p, 4);
        return {p[0], p[1], p[2], 255};
    }

    // A picture of plain fields of 8 x 8, row by row from the top.
    static engine::Ref<engine::Texture> fields(int columns, const std::vector<engine::Color4>& colors) {
        const int rows = static_cast<int>(colors.size()) / columns, width = columns * 8;
        std::vector<engine::Color4> pixels;
        for (int y = 0; y < rows * 8; ++y)
            for (int x = 0; x < width; ++x)
                pixels.push_back(colors[static_cast<size_t>(y / 8 * columns + x / 8)]);
        return engine::Texture::fromPixels(width, rows * 8, pixels.data());
    }

    // Puts a node's lower left corner there and draws a frame.
    template <typename T>
    engine::Ref<T> show(engine::Ref<T> node, engine::Vec2 corner = {100, 100}) {
        node->setAnchor(0, 0);
        node->setPosition(corner);
        scene().addChild(node);
        frames(1);
        return node;
    }
};
