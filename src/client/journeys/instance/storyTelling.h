// Tells a story on a map, from a script (kit/drama.h). What shows over the map gets out of its way, and all is as
// before when it ends.
//
//     position  a role takes its place    move   it walks to another
//     say       it speaks, until a touch  alert  a title, on a screen that goes dark and light again
//     battle    here come the battles; a story without a part before them begins with "end" instead
//
// A role that the game lacks is passed over. A step of another type stays until the player skips the story.
#pragma once

#include "base/kit/drama.h"

#include <map>

class GamePlayer;

struct StoryGround {
    Weak<Node> map;
    Weak<GamePlayer> character;
    std::vector<Weak<Node>> display;
};

class StoryTelling : public engine::Layer {
  public:
    // Over the running scene, up to the mark of the battles or the last step. Hears whether that was the last.
    using OnEnd = std::function<void(bool toldAll)>;
    static Ref<StoryTelling> begin(const StoryGround& ground, std::vector<DramaStep> steps, OnEnd onEnd);

    StoryTelling(const StoryGround& ground, std::vector<DramaStep> steps, OnEnd onEnd);

  protected:
    void cleaned() override { onEnd_ = nullptr; }

  private:
    void next(); // not while somebody walks or a title shows
    void clearStage();
    void play(const DramaStep& step);
    void takePosition(const DramaStep& step);
    void say(const DramaStep& step);
    void move(const DramaStep& step);
    void alert(const DramaStep& step);
    void end();
    void restoreStage();

    Vec2 pointOf(const DramaStep& step) const;
    GamePlayer* roleOf(int64_t id);
    GamePlayer* addRole(int64_t id);

    const StoryGround ground_;
    const std::vector<DramaStep> steps_;
    engine::Callback<void(bool)> onEnd_;
    std::vector<Weak<Node>> hidden_;
    Vec2 place_; // of the player, before
    Ref<SpeechPanel> speech_;
    std::map<int64_t, Weak<GamePlayer>> roles_;
    std::vector<Weak<Node>> added_;
    size_t step_ = 0;
    bool busy_ = false, skips_ = false;
};
