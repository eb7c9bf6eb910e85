// Crystal inlay: the crystal bag at the left, at the right the slots on a hero's weapon. A crystal goes where it is
// dragged, two taps put it in or take it out, one tells about it.
#pragma once

#include "base/UiFrame/LBaseDlg.h"
#include "client/items/beset/crystalItem.h"
#include "engine/menu.h"

class besetScene : public LBaseDlg {
  public:
    static void requestScene(); // asks for the crystals; the answer opens it
    static void pushScene();
    static void popScene();
    static besetScene* open(); // none while it is closed

    besetScene();

    // --- What readers tell it
    void redraw();          // crystals have changed; what the server has refused lies where it was
    void updateRightArea(); // another hero, or his slots have come

  private:
    void addHeader();
    void addPack();
    void addSlots();
    void readAnswers();

    // --- besetScene_touch.cpp
    bool onTouch(const engine::Touch& touch);
    void press(Vec2 point);
    void move(const engine::Touch& touch);
    void release(Vec2 point);
    void tapped();
    void answerTaps();
    void forgetTaps();
    void lift();
    void putDown(); // what was dragged shows again where it lies
    crystalItem* cellAt(Vec2 screenPoint) const;

    // --- besetScene_crystals.cpp: what can be done with one
    bool dropped(const crystalItem& from, const crystalItem* to); // whether the server was asked
    void inlay(crystalItem& cell);
    void demount(crystalItem& cell);
    void sell(const crystalItem& cell);
    void tellOf(crystalItem& cell);
    void tellOfSlot(const crystalItem& slot);
    void awaitChange(crystalItem& from); // which is empty meanwhile; the server may not answer

    // --- besetScene_heroes.cpp
    void openHeroes();
    void chooseHero(int64_t heroId);

    std::vector<Ref<crystalItem>> pack_, slots_;
    Ref<engine::Label> shards_;
    Ref<engine::Sprite> sellArea_;
    Ref<engine::MenuItem> heroButton_;
    Ref<Node> left_, right_;
    Ref<Node> rightArea_; // all that depends on the hero

    Weak<crystalItem> currentItem_; // of the last press
    int64_t pressed_ = 0;           // the crystal that lay there
    int taps_ = 0;                  // on it, not answered yet
    double firstTap_ = 0;           // when the first of them ended
    bool hasMoved_ = false;
    Ref<engine::Sprite> dragged_;
};
