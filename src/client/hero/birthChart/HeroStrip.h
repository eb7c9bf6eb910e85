// A page for each hero of the team: he himself, and around him his eight slots with the horoscopes that he wears.
#pragma once

#include "base/kit/dottedList.h"
#include "client/hero/birthChart/horoscopeData.h"

class HeroStrip : public Node {
  public:
    static constexpr Size PAGE{456, 486};
    static Vec2 placeOf(int64_t slot); // its middle

    explicit HeroStrip(std::function<void(int64_t hero)> onHero); // on whom the strip has come to rest

    void open(); // tells the first hero
    int64_t hero() const;
    bool isLocked(int64_t slot) const; // to the hero who is shown
    void redraw(int64_t hero);         // what he wears
    void setShown(int64_t slot, bool shown);
    void setScrollEnabled(bool enabled) { list_->list().setScrollEnabled(enabled); }

  protected:
    void cleaned() override { onHero_ = nullptr; }

  private:
    struct Page {
        int64_t hero = 0;
        Ref<Node> worn;
    };
    const Page& current() const;

    std::vector<Page> pages_;
    Ref<DottedList> list_;
    engine::Callback<void(int64_t)> onHero_;
};
