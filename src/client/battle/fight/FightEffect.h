// What a blow makes visible on a fighter: numbers, words and lights; and the tip that tells about one.
#pragma once

#include "base/lib/Common.h"
#include "engine/progressFill.h"
#include "engine/sectionAnimation.h"

class HyperLable;
class FightPlayer;

namespace EffectText {

enum class Number { Healing, Damage, Critical };
enum class Word { Critical = 1, Block = 6, Dodge = 8, MoraleUp = 11, MoraleDown = 13 };

// Over a figure; it drifts away by itself. A number of 0 shows nothing.
void showNumber(Node& figure, bool isRight, Number kind, int64_t amount);
void showWord(Node& figure, bool isRight, Word word);
void showSkillName(Node& figure, bool isRight, const std::string& name, double seconds);

void load(); // their pictures, so that no blow waits for them

} // namespace EffectText

// A skill's animation in the middle of a figure, looking away from its side; a passing one goes by itself. None for 0.
engine::SectionAnimation* playSkillEffect(Node& figure, bool isRight, int64_t animationId, bool isLasting = false);

class FightTip : public Node {
  public:
    static Ref<FightTip> create();

    void show(const FightPlayer& fighter, std::optional<Vec2> place = {}); // beside him, unless a place is given
    void hide() { setVisible(false); }
    bool isHide() const { return !isVisible(); }

  private:
    struct Bar {
        Ref<engine::ProgressFill> fill;
        Ref<engine::Label> label;
        void show(const char* picture, double share, const std::string& text);
    };
    Bar addBar(float y);
    void writeSkill(const std::string& skill);

    Ref<engine::NineSlice> background_;
    Ref<engine::Label> name_;
    Bar hp_, morale_;
    Ref<HyperLable> skill_;
};
