// A pillar of the altar: locked, free, with a summon over it, or cooling down. It plays what changes.
#pragma once

#include "base/UiFrame/LButton.h"
#include "client/contests/altar/altarData.h"
#include "engine/sectionAnimation.h"

class AltarPillar : public Node {
  public:
    AltarPillar(int64_t number, std::function<void()> onTap); // as altarData knows it now

    void show();               // what altarData has heard since
    void showTime();           // how long it still cools down
    void setNext(bool isNext); // to be opened
    int64_t summonType() const { return shown_.summonType; }

  private:
    void showFace(const altarData::PillarRecord* pillar);
    void endSummon();
    void beginSummon(const std::string& section);

    int64_t number_;
    std::function<void()> onTap_;
    altarData::PillarRecord shown_;
    std::string face_;
    Ref<LButton> button_;
    Ref<engine::SectionAnimation> summon_; // none without one
    Ref<Node> coolDown_ = Node::create();
    Ref<engine::Label> time_ = engine::Label::create("", {.size = FONT_SMMM_SIZE});
    Ref<Node> padlock_;
};
