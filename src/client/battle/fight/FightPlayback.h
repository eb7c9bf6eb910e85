// Plays a battle record: the fighters of both sides on the field, and their actions one after the other. What happens
// is the record's; here it only becomes visible.
#pragma once

#include "client/battle/fight/FightData.h"
#include "client/battle/fight/FightPet.h"
#include "client/battle/fight/FightPlayer.h"
#include "client/battle/fight/RoundBanner.h"
#include "client/battle/fight/RoundCounter.h"

#include <map>
#include <set>

class FightPlayback : public Node {
  public:
    struct Listener {
        std::function<void(const FightPlayer&)> onTap;
        std::function<void(int64_t position)> onSubstitution; // the substitute has been called onto the field
        std::function<void()> onEnd;                          // once, unless it is stopped before
    };
    FightPlayback(FightData data, Listener listener);

    void start();        // from the first action, with everybody as the battle began
    void stopAndReSet(); // there is no end to tell of any more

    const FightData& data() const { return data_; }
    int64_t round() const { return rounds_.round(); }
    const FightPlayer* fighterAt(int64_t position) const;

  private:
    using Steps = std::vector<engine::ActionPtr>;

    int64_t placeOf(const FightObject& fighter) const;
    RoundCounter freshRounds() const;
    void stop();
    void reSet();

    // --- One action
    const FightAction& action() const { return data_.actions.at(index_); }
    void beginAction();
    void nextAction(double after);
    void substitute();
    void countRound(int64_t position);
    void petActs(FightPet& pet);
    void strikeClose(FightPlayer& actor, FightPlayer& target);
    void strikeFromAfar(FightPlayer& actor);
    void introduce(FightPlayer& actor, int64_t career, Steps& steps);
    void addCounterBlow(FightPlayer& actor, Steps& steps);
    void endAction(FightPlayer* actor);

    // --- Its hit
    void hit(FightPlayer* actor, FightPet* pet);
    void castOn(FightPlayer& target, FightPlayer* actor, FightPet* pet, bool isFirst);
    engine::SectionAnimation* petStorm(const FightPet& pet);
    void strike(FightPlayer& target, const FightTarget& blow, double after);
    void takeHp(FightPlayer& fighter, int64_t hp, bool isCritical = false);
    void applySkillBuffs(FightPlayer* actor, FightPet* pet);
    void applyBuffs();
    void shake();

    // The fighter or pet that now stands for a position of the record.
    FightPlayer* fighterFor(int64_t position) const;
    FightPet* petAt(int64_t position) const;

    FightData data_;
    Listener listener_;
    std::map<int64_t, Ref<FightPlayer>> fighters_; // by their own position
    std::map<int64_t, Ref<FightPet>> pets_;
    std::map<int64_t, int64_t> substitutes_; // who has entered, by the place he took over
    std::set<int64_t> introduced_;           // main heroes, once in a battle
    size_t index_ = 0;
    bool winces_ = true; // the hurt of this action do, until one of them has got off
    RoundCounter rounds_;
    Ref<RoundBanner> banner_;
};
