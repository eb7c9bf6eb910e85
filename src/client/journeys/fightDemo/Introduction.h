// The stage of a scripted battle: a ground, actors, and the steps of a script (kit/drama.h), one after the other.
//
//     position  an actor takes his place            move    actors walk
//     say       he speaks, until a touch or 10 s    skill   he strikes, and others lose as much as the script says
//     turn      the banner of a round               effect  a light
//     dialog    a line on black                     alert   all goes black and clears up again
//
// What a script asks for but the game lacks - an actor, a skill, a kind of step - is passed over.
#pragma once

#include "base/kit/drama.h"
#include "client/battle/fight/FightFigure.h"
#include "client/battle/fight/RoundBanner.h"

#include <map>

class Introduction : public engine::Layer {
  public:
    // A victory shows a blow that kills an enemy by a burst of fire, in place of his fall.
    struct Story {
        int64_t drama = 0;
        Ref<Node> ground;
        bool burstsEnemies = false;
        std::function<void(Introduction&)> onEnd;
    };
    explicit Introduction(const Story& story);

    void start() { nextDrama(); }

  protected:
    void cleaned() override { onEnd_ = nullptr; }

  private:
    void nextDrama();
    void nextAfter(double seconds);
    bool onTouch(const engine::Touch& touch);

    // --- The steps, by their types
    void createPosition(const DramaStep& step);
    void updateSpeak(const DramaStep& step);
    void moveing(const DramaStep& step);
    void playSkill(const DramaStep& step);
    void playEffect(const DramaStep& step);
    void playTurn(const DramaStep& step);
    void playBlack(const DramaStep& step);
    void alerting(const DramaStep& step);

    FightFigure* actor(double id) const;
    double strike(FightFigure& target, int64_t damage, double skillLength); // how long it takes after the skill
    Node& blackScreen();

    std::vector<DramaStep> steps_;
    size_t next_ = 0;
    bool burstsEnemies_;
    engine::Callback<void(Introduction&)> onEnd_;

    Ref<Node> stage_ = Node::create();
    Ref<SpeechPanel> speech_ = SpeechPanel::create();
    bool waitsForTouch_ = false;
    std::map<int64_t, Ref<FightFigure>> actors_; // by template
    Ref<RoundBanner> banner_;
    Ref<Node> black_; // of the narration
    float lineY_ = 0; // where its next line goes
};

Ref<Introduction> playFirstIntroduction(std::function<void()> onEnd);
Ref<Introduction> playSecondIntroduction(std::function<void()> onEnd); // and its settlement

void showBlackFade(Node& scene); // black at once, clear after 2.5 seconds; touches wait for it
