// The bag of horoscopes beside the heroes who wear them. They are dragged from place to place, and onto each other to
// be merged; two taps put one on or take it off. What lies where is horoscopeData's, and a move shows before the server
// has agreed to it.
#pragma once

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LTouchLayer.h"
#include "client/hero/birthChart/HeroStrip.h"
#include "client/hero/birthChart/swallowing.h"

class HoroscopeItem;

class HoroscopeBag : public LBaseDlg {
  public:
    HoroscopeBag();
    ~HoroscopeBag() override;

  private:
    struct Cell { // first those of the hero who is shown, then the bag's
        int64_t owner = 0;
        int64_t pos = 0;
        Ref<LTouchLayer> area;
        Ref<HoroscopeItem> item; // what lies there, if anything
    };

    void addGround();
    void addHead();
    void addButtons();
    void addCells();
    void addCell(int64_t owner, int64_t pos, const Ref<LTouchLayer>& area, Vec2 middle);

    // --- What lies where
    void showHero(int64_t hero);
    void fill();
    void putItem(size_t cell, const HoroscopeRecord& record);
    void rest(HoroscopeItem& item);
    bool isOfHero(const Cell& cell) const { return cell.owner != horoscopeData::BAG; }
    bool isLocked(const Cell& cell) const { return isOfHero(cell) && strip_->isLocked(cell.pos); }
    OwnedHoroscope at(const Cell& cell) const;

    // --- What is done with it
    void drop(HoroscopeItem& item, size_t cell);
    void changeSides(HoroscopeItem& item);
    bool isWornAlready(const HoroscopeItem& item) const; // one that adds to the same attribute
    void move(HoroscopeItem& item, size_t cell);
    void merge(const Cell& lying, const Cell& dropped);
    void mergeAll();

    std::vector<Cell> cells_;
    bool isMoving_ = false; // the server has yet to say what has come of the last move
    Ref<HeroStrip> strip_;
    Ref<Node> close_;
};
