// A pet of a battle: its icon in an upper corner, which tells about its skill.
#pragma once

#include "client/battle/fight/FightData.h"
#include "engine/sectionAnimation.h"

class FightPet : public engine::Node {
  public:
    explicit FightPet(const FightPetObject& pet);

    int64_t pos() const { return pet_.pos; }
    void showSkillName(const std::string& name);
    engine::SectionAnimation* showSkillEffect(int64_t animationId); // on the icon

  private:
    void clickHead();

    FightPetObject pet_;
    std::string name_;
    engine::Ref<engine::Node> icon_;
};
