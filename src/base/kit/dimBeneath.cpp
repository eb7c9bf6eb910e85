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
        const auto highest =
            std::find_if(open.rbegin(), open.rend(), [](const Shade* shade) { return shade->isShown(); });
        if (highest != open.rend() && *highest == this)
            painter.fill({0, 0, winSize.width, winSize.height}, drawnAt(), DIM);
    }
};

} // namespace

void dimBeneath(Node& window) { window.addChild(engine::make<Shade>(), -1); }
