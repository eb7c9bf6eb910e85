// A figure on a map: a player with name, guild, title, pet and wing. It stands and walks with its feet on the point it
// is told; its position is the lower left corner of its box.
#pragma once

#include "base/lib/Common.h"
#include "engine/sectionAnimation.h"

#include <cstdint>
#include <string>

struct FigureLook {
    int64_t imageId = 0; // of its animation
    std::string name;
    std::string clanName;
    float scale = 1.2F;
    int64_t playerId = 0; // only players wear a wing and lead a pet
    int64_t powerId = 0;  // 1 and 2 show a title
};

class GamePlayer : public Node {
  public:
    static Ref<GamePlayer> create(const FigureLook& look);

    Vec2 feet() const { return position() + Vec2{width() / 2, 0}; }
    void standAt(Vec2 point) { setPosition(point - Vec2{width() / 2, 0}); }
    // Walks to a point of the map; how many seconds it takes.
    double moveTo(Vec2 point, double delay = 0);
    virtual void StandAction(); // stops and stands
    bool isMoveing() const { return moving_; }
    void setDir(int64_t direction); // GEnum::EDirType
    void setVelocity(float designSpeed);

    void Action(int64_t section); // plays it on the figure; 5 falls back to 1
    void wingAction(int64_t section);
    void petAction(int64_t section);

    // Another figure for the time of a transformation; back to its own with transformed false.
    void updatePlayer(int64_t imageId, bool transformed);
    int64_t baseFigure() const { return look_.imageId; }
    void updatePetLyaer(int64_t petId); // 0: none
    void createAndupdateWing();
    void updateClanName(const std::string& name);
    void liftNames(); // over all other figures, once it stands on a map
    void setPosition(Vec2 position) override;
    using Node::setPosition;
    engine::SectionAnimation* getRole() const { return role_.get(); }

    explicit GamePlayer(FigureLook look);

  protected:
    virtual void draw();
    virtual int64_t standSection() const;
    void setFigure(int64_t imageId); // in the box of the first one
    void addShadow();
    Ref<engine::Label> addName(Color3 color, const std::string& text);

    FigureLook look_;
    Weak<engine::SectionAnimation> role_;
    Weak<engine::Label> name_;
    float velocity_;

  private:
    void placeLabels();
    void placePet(bool atOnce);
    void placeWing();

    Weak<engine::Label> clan_, title_, petName_;
    Weak<Node> lifted_; // what carries the names then
    Weak<engine::SectionAnimation> pet_, wing_;
    int64_t shownFigure_ = 0; // the own one or that of a transformation
    int64_t direction_ = 0;
    bool moving_ = false;
    bool transformed_ = false;
};
