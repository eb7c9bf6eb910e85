#include "base/kit/dimBeneath.h"

#include "engine/painter.h"

#include <algorithm>

namespace {

class Shade;
std::vector<Shade*> open; // the lowest first

class Shade : public Node {
  protected:
    void entered() override { open.push_back(this); }
    void exited() override { std::erase(open, this); }
    void draw(engine::Painter& painter) override {
        constexpr engine::Color4 DIM{10, 5, 2, 170};
        const auto lowest = std::ranges::find_if(open, [](const Shade* shade) { return shade->isShown(); });
        if (lowest != open.end() && *lowest == this)
            painter.fill({0, 0, winSize.width, winSize.height}, drawnAt(), DIM);
    }
};

} // namespace

void dimBeneath(Node& window) { window.addChild(engine::make<Shade>(), -1); }
