// A fighter of a battle record on the field, and where the field's places are.
#pragma once

#include "client/battle/fight/FightData.h"
#include "client/battle/fight/FightFigure.h"

Vec2 getPointByPos(int64_t pos); // where the feet stand at the places 1 to 9 and 11 to 19

class FightPlayer : public FightFigure {
  public:
    FightPlayer(const FightObject& fighter, const FightData& battle);

    void standAt(int64_t place); // his home from now on
    Vec2 home() const { return home_; }
    void goHome();
    void reSet(); // as the battle began

    int64_t pos() const { return fighter_.pos; }
    int64_t level() const { return fighter_.level; }
    const std::string& uniqueSkill() const { return uniqueSkill_; }
    bool isRemote() const { return isRemote_; } // fights from a distance
    std::optional<int64_t> mainCareer() const;  // of a main hero: he shows himself before his first skill
    int64_t sex() const;
    bool isDead() const { return isDead_; }

    int64_t morale() const { return morale_; }
    void setMorale(int64_t morale, bool withEffect = true); // from 100 on he glows

    void setHp(int64_t hp, bool isCritical = false); // at 0 he falls
    void setDeathDelay(double seconds) { deathDelay_ = seconds; }
    void missAction(double after);

    void addBuff(int64_t animationId); // until it is removed
    void removeBuff(int64_t animationId);

  protected:
    double pace() const override;

  private:
    FightObject fighter_;
    std::string uniqueSkill_;
    bool isRemote_ = false;
    bool isDead_ = false;
    int64_t morale_ = 0;
    double deathDelay_ = 1.5;
    Vec2 home_;
    int homeZ_ = 0;
    Ref<engine::SectionAnimation> glow_;
    Ref<Node> buffs_;
};
