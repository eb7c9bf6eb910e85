// A figure that fights, with its name and HP bar, and what a blow makes visible on it. Those of the server's battles
// and of the scripted ones are such.
//
//     auto figure = engine::make<FightFigure>(FightFigure::Look{.imageId = 1502, .name = "Seri Melati", .hp = 900,
//     .maxHp = 900}); figure->setPosition(feet); stage.addChild(figure);
#pragma once

#include "client/battle/fight/FightEffect.h"
#include "engine/progressFill.h"
#include "engine/sectionAnimation.h"

class FightFigure : public Node {
  public:
    struct Look {
        int64_t imageId = 0;
        std::string name; // breaks at its first blank
        Color3 nameColor = ccWHITE;
        int64_t hp = 0, maxHp = 0;
        bool isRight = false; // stands on the right side: its numbers rise elsewhere, its effects are not mirrored
        float avatarScale = 1.2F;
    };
    explicit FightFigure(const Look& look); // placed by its feet

    void setAvatarDir(int64_t direction); // GEnum::EDirType: West as it was drawn, East the other way
    void Action(int64_t pose);            // GEnum::EPlayerAction
    double lengthOf(int64_t pose) const;

    int64_t hp() const { return hp_; }
    int64_t maxHp() const { return maxHp_; }
    bool isRight() const { return isRight_; }
    bool isHpLow() const { return maxHp_ > 0 && static_cast<double>(hp_) / static_cast<double>(maxHp_) < 0.3; }
    const std::string& name() const { return name_; }

    void takeHp(int64_t hp, bool isCritical = false); // with the number that flies off, and the bar that follows
    void loseHp(int64_t damage);                      // the number shows all of it, also beyond his last point
    void die(double after);                           // it blinks and is gone
    void injure(double after);                        // winces, with the light of the blow
    void flash(double after);                         // only that light

    void showSkillName(const std::string& name) { EffectText::showSkillName(*this, isRight_, name, 1.5 * pace()); }
    engine::SectionAnimation* showSkillEffect(int64_t animationId) {
        return playSkillEffect(*this, isRight_, animationId);
    }

  protected:
    virtual double pace() const { return 1; } // factor of its delays
    void setHpAtOnce(int64_t hp);
    Node& avatar() { return *avatar_; }
    void keepHeadBelow(float top);

  private:
    void addHead(const Color3& nameColor);
    void slideBar();
    float barPercent() const;

    int64_t imageId_, hp_, maxHp_;
    bool isRight_;
    std::string name_;
    Ref<engine::SectionAnimation> avatar_;
    Ref<engine::ProgressFill> bar_;
    Ref<Node> head_ = Node::create();
    float headHeight_ = 0;
};
