#include "engine/action.h"

#include "engine/clock.h"
#include "engine/log.h"
#include "engine/node.h"
#include "engine/progressFill.h"
#include "engine/sprite.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr double STILL_RUNNING = -1;

struct Running {
    Node* node; // null once stopped
    ActionPtr action;
    int tag;
    bool begun;
    double since; // on the clock of the frames
};

std::vector<std::unique_ptr<Running>> running;
const Running* atWork = nullptr;

// A call may end its own action, or take the node out of the running scene: then the next step has to wait.
bool goesOn(const Node& node) { return atWork->node && node.isRunning(); }

// One change over a fixed time. Easing reaches it through warp().
class Over : public Action {
  public:
    Over(double seconds, std::function<act::Way(Node&)> start)
        : seconds_(seconds)
        , start_(std::move(start)) {}

    void warp(std::function<float(float)> curve) { curve_ = std::move(curve); }

    void begin(Node& node) override {
        passed_ = 0;
        way_ = start_(node);
    }

    double step(Node&, double seconds) override {
        passed_ += seconds;
        float share = seconds_ > 0 ? static_cast<float>(std::min(1.0, passed_ / seconds_)) : 1.0F;
        if (way_)
            way_(curve_ ? curve_(share) : share);
        return share < 1 ? STILL_RUNNING : std::min(seconds, passed_ - seconds_);
    }

  private:
    double seconds_;
    double passed_ = 0;
    std::function<act::Way(Node&)> start_;
    act::Way way_;
    std::function<float(float)> curve_;
};

class Delay : public Action {
  public:
    explicit Delay(double seconds)
        : seconds_(seconds) {}
    void begin(Node&) override { passed_ = 0; }
    double step(Node&, double seconds) override {
        passed_ += seconds;
        // A hair of tolerance, so that ten tenths make one second.
        return passed_ + 1e-6 < seconds_ ? STILL_RUNNING : std::clamp(passed_ - seconds_, 0.0, seconds);
    }

  private:
    double seconds_;
    double passed_ = 0;
};

class Call : public Action {
  public:
    explicit Call(std::function<void(Node&)> function)
        : function_(std::move(function)) {}
    double step(Node& node, double seconds) override {
        guarded("action", [&] { function_(node); }); // what follows it still comes
        return seconds;
    }

  private:
    std::function<void(Node&)> function_;
};

class Sequence : public Action {
  public:
    explicit Sequence(std::vector<ActionPtr> steps)
        : steps_(std::move(steps)) {}
    void begin(Node&) override {
        at_ = 0;
        begun_ = false;
    }
    double step(Node& node, double seconds) override {
        while (at_ < steps_.size()) {
            if (!std::exchange(begun_, true))
                steps_[at_]->begin(node);
            seconds = steps_[at_]->step(node, seconds);
            if (seconds < 0)
                return STILL_RUNNING;
            begun_ = false;
            if (++at_ < steps_.size() && !goesOn(node))
                return STILL_RUNNING;
        }
        return seconds;
    }

  private:
    std::vector<ActionPtr> steps_;
    size_t at_ = 0;
    bool begun_ = false;
};

class Spawn : public Action {
  public:
    explicit Spawn(std::vector<ActionPtr> together)
        : together_(std::move(together)) {}
    void begin(Node& node) override {
        ended_.assign(together_.size(), false);
        for (auto& action : together_)
            action->begin(node);
    }
    double step(Node& node, double seconds) override {
        double left = seconds;
        bool running = false;
        for (size_t i = 0; i < together_.size(); ++i) {
            if (ended_[i])
                continue;
            if (!goesOn(node))
                return STILL_RUNNING;
            double now = together_[i]->step(node, seconds);
            if (now < 0)
                running = true;
            else
                ended_[i] = true, left = std::min(left, now);
        }
        return running ? STILL_RUNNING : left;
    }

  private:
    std::vector<ActionPtr> together_;
    std::vector<char> ended_;
};

class Repeat : public Action {
  public:
    Repeat(ActionPtr action, int times) // below 0: forever
        : action_(std::move(action))
        , times_(times) {}
    void begin(Node& node) override {
        left_ = times_;
        action_->begin(node);
    }
    double step(Node& node, double seconds) override {
        if (left_ == 0)
            return seconds;
        while (true) {
            double before = seconds;
            seconds = action_->step(node, seconds);
            if (seconds < 0)
                return STILL_RUNNING;
            if (left_ > 0 && --left_ == 0)
                return seconds;
            action_->begin(node);
            // One that takes no time runs once a frame.
            if (seconds <= 0 || (left_ < 0 && seconds >= before) || !goesOn(node))
                return STILL_RUNNING;
        }
    }

  private:
    ActionPtr action_;
    int times_;
    int left_ = 0;
};

template <typename Change>
ActionPtr eased(ActionPtr action, Change curve) {
    if (auto* over = dynamic_cast<Over*>(action.get()))
        over->warp(curve);
    return action;
}

ActionPtr callNode(std::function<void(Node&)> function) { return std::make_unique<Call>(std::move(function)); }

} // namespace

namespace act {

ActionPtr sequence(std::vector<ActionPtr> steps) { return std::make_unique<Sequence>(std::move(steps)); }
ActionPtr spawn(std::vector<ActionPtr> together) { return std::make_unique<Spawn>(std::move(together)); }
ActionPtr repeat(ActionPtr action, int times) {
    return std::make_unique<Repeat>(std::move(action), std::max(0, times));
}
ActionPtr repeatForever(ActionPtr action) { return std::make_unique<Repeat>(std::move(action), -1); }

ActionPtr delay(double seconds) { return std::make_unique<Delay>(seconds); }
ActionPtr call(std::function<void()> function) {
    return callNode([function = std::move(function)](Node&) {
        if (function)
            function();
    });
}
ActionPtr show() {
    return callNode([](Node& node) { node.setVisible(true); });
}
ActionPtr hide() {
    return callNode([](Node& node) { node.setVisible(false); });
}
ActionPtr remove() {
    return callNode([](Node& node) { node.removeFromParent(); });
}

ActionPtr over(double seconds, std::function<Way(Node&)> begin) {
    return std::make_unique<Over>(seconds, std::move(begin));
}

ActionPtr moveTo(double seconds, Vec2 position) {
    return over(seconds, [position](Node& node) -> Way {
        return [&node, from = node.position(), way = position - node.position()](float share) {
            node.setPosition(from + way * share);
        };
    });
}
ActionPtr moveBy(double seconds, Vec2 distance) {
    // In steps, so that two of them at once add up.
    return over(seconds, [distance](Node& node) -> Way {
        return [&node, distance, gone = 0.0F](float share) mutable {
            node.setPosition(node.position() + distance * (share - std::exchange(gone, share)));
        };
    });
}
ActionPtr scaleTo(double seconds, float scale) { return scaleTo(seconds, scale, scale); }
ActionPtr scaleTo(double seconds, float scaleX, float scaleY) {
    return over(seconds, [=](Node& node) -> Way {
        return [&node, fromX = node.scaleX(), fromY = node.scaleY(), scaleX, scaleY](float share) {
            node.setScaleX(fromX + (scaleX - fromX) * share);
            node.setScaleY(fromY + (scaleY - fromY) * share);
        };
    });
}
ActionPtr rotateTo(double seconds, float degrees) {
    return over(seconds, [=](Node& node) -> Way {
        float from = std::fmod(node.rotation(), 360.0F);
        float way = std::remainder(degrees - from, 360.0F); // the shorter way round
        return [&node, from, way](float share) { node.setRotation(from + way * share); };
    });
}
ActionPtr rotateBy(double seconds, float degrees) {
    return over(seconds, [=](Node& node) -> Way {
        return [&node, from = node.rotation(), degrees](float share) { node.setRotation(from + degrees * share); };
    });
}
ActionPtr fadeTo(double seconds, uint8_t opacity) {
    return over(seconds, [=](Node& node) -> Way {
        return [&node, from = node.opacity(), opacity](float share) {
            node.setOpacity(static_cast<uint8_t>(std::lround(from + (opacity - from) * share)));
        };
    });
}
ActionPtr fadeIn(double seconds) {
    return over(seconds, [](Node& node) -> Way {
        return [&node](float share) { node.setOpacity(static_cast<uint8_t>(std::lround(255 * share))); };
    });
}
ActionPtr fadeOut(double seconds) { return fadeTo(seconds, 0); }
ActionPtr blink(double seconds, int times) {
    return over(seconds, [=](Node& node) -> Way {
        return [&node, times, before = node.isVisible()](float share) {
            float part = share * static_cast<float>(times);
            node.setVisible(share >= 1 ? before : part - std::floor(part) >= 0.5F);
        };
    });
}
ActionPtr progressTo(double seconds, float percent) {
    return over(seconds, [=](Node& node) -> Way {
        auto* fill = dynamic_cast<ProgressFill*>(&node);
        if (!fill)
            return {};
        return
            [fill, from = fill->percent(), percent](float share) { fill->setPercent(from + (percent - from) * share); };
    });
}
ActionPtr animate(const Ref<Animation>& animation) {
    double seconds = animation ? animation->secondsPerFrame() * static_cast<double>(animation->frames().size()) : 0;
    return over(seconds, [animation](Node& node) -> Way {
        auto* sprite = dynamic_cast<Sprite*>(&node);
        if (!sprite || !animation || animation->frames().empty())
            return {};
        return [sprite, animation, shown = size_t(-1)](float share) mutable {
            const auto& frames = animation->frames();
            // A hair ahead, so that a frame due at this very moment shows.
            auto now = static_cast<size_t>((share + 1e-5F) * static_cast<float>(frames.size()));
            now = std::min(now, frames.size() - 1);
            if (now != std::exchange(shown, now))
                sprite->showFrame(frames[now]);
        };
    });
}

ActionPtr easeIn(ActionPtr action, float rate) {
    return eased(std::move(action), [rate](float t) { return std::pow(t, rate); });
}
ActionPtr easeOut(ActionPtr action, float rate) {
    return eased(std::move(action), [rate](float t) { return std::pow(t, 1 / rate); });
}

} // namespace act

void Node::runAction(ActionPtr action, int tag) {
    if (!action)
        return;
    running.push_back(std::make_unique<Running>(Running{this, std::move(action), tag, false, clock::frameTime()}));
    ++actions_;
}

void Node::stopAction(int tag) {
    for (auto& entry : running)
        if (entry->node == this && entry->tag == tag) {
            entry->node = nullptr;
            --actions_;
            return;
        }
}

void Node::stopAllActions() { endActions(false); }

void Node::endActions(bool ownToo) {
    if (actions_ == 0)
        return;
    for (auto& entry : running)
        if (entry->node == this && (ownToo || entry->tag != OWN_ACTION)) {
            entry->node = nullptr;
            --actions_;
        }
}

bool Node::hasAction(int tag) const {
    return actions_ > 0 && std::any_of(running.begin(), running.end(),
                                       [&](const auto& entry) { return entry->node == this && entry->tag == tag; });
}

void stepActions(double seconds) {
    const size_t count = running.size(); // those that they begin wait for the next frame
    for (size_t i = 0; i < count; ++i) {
        Running& entry = *running[i];
        if (!entry.node || !entry.node->isRunning())
            continue;
        Ref<Node> node(entry.node); // a call may remove it
        bool ended = true;
        atWork = &entry;
        guarded("action", [&] {
            if (!std::exchange(entry.begun, true))
                entry.action->begin(*node);
            const bool isOlder = entry.since < clock::frameTime(); // than this frame, which may be a long one
            ended = entry.action->step(*node, isOlder ? seconds : 0) >= 0;
        });
        if (ended && entry.node) {
            entry.node = nullptr;
            --node->actions_;
        }
    }
    std::erase_if(running, [](const auto& entry) { return !entry->node; });
}

size_t runningActions() { return running.size(); }

} // namespace engine
