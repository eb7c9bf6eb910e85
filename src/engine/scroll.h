// Lists and scroll areas. They clip what they show and its touches, watch every touch in them and claim none; a swipe
// takes the tap away from the button under the finger.
#pragma once

#include "engine/node.h"

#include <vector>

namespace engine {

enum class ScrollDirection { Horizontal, Vertical, Both };

// A view on a content that may be larger. Content is placed from the lower left corner of the container.
class ScrollArea : public Node {
  public:
    static Ref<ScrollArea> create(Size view, ScrollDirection direction = ScrollDirection::Vertical);

    Node& container() { return *container_; }
    void setScrollSize(Size content); // how far it can move; what it shows stays within it
    Size scrollSize() const { return container_->contentSize(); }
    Vec2 offset() const { return container_->position(); }
    void setOffset(Vec2 offset, bool animated = false); // kept within the content
    void showTop();                                     // the upper end of a tall content
    void setDirection(ScrollDirection direction) { direction_ = direction; }
    ScrollDirection direction() const { return direction_; }
    void setScrollEnabled(bool enabled) { enabled_ = enabled; }
    bool isMoving() const; // under a finger, rolling out or going to a page

    void onScroll(std::function<void()> handler); // the offset has changed

    ScrollArea();

  protected:
    // Where it is to come to rest when it is let go at this offset with this speed.
    virtual Vec2 restingPlace(Vec2 offset, Vec2 speed) const;
    virtual void headsFor(Vec2) {}       // it was let go, and will come to rest there
    virtual void settled() {}            // it has come to rest
    virtual void tapped(const Touch&) {} // a touch that moved nothing has ended
    void cleaned() override;
    Vec2 lowestOffset() const; // the highest is 0, 0

  private:
    struct Trace {
        double time;
        Vec2 point;
    };

    bool onTouch(const Touch& touch);
    bool beginsDrag(const Touch& touch);
    void drag(const Touch& touch);
    void letGo();
    Vec2 speed() const;
    void moveTo(Vec2 offset);
    void glideTo(Vec2 offset, float seconds);
    Vec2 head() const { return {0, lowestOffset().y}; } // the offset that shows the top: content may grow below it

    Ref<Node> container_;
    ScrollDirection direction_ = ScrollDirection::Vertical;
    bool enabled_ = true;
    bool dragging_ = false;
    bool caught_ = false;      // the finger came down on a list that moved
    Vec2 grip_;                // from the finger to the head, while it is dragged
    std::vector<Trace> trace_; // of the finger, the last moments
    Callback<void()> onScroll_;
};

// Items of one cell size, by rows or by pages. Pages count from 1 and are whole views, also where the items are rows.
// As many cells stand side by side as the view has room for. An item with a size of its own takes that much of the way
// along a list that isn't cut into sideways pages; one without gets the cell's.
class PagedList : public ScrollArea {
  public:
    static Ref<PagedList> create(Size view, Size cell, bool paged);

    void addItem(Ref<Node> item); // shows after reload(), or at once when the list has been loaded
    void removeItem(Node& item);
    void removeAllItems();
    const std::vector<Ref<Node>>& items() const { return items_; }
    Size cellSize() const { return cell_; }
    void setCellSize(Size cell);
    void setPaged(bool paged);
    void setTopDown(bool topDown) { topDown_ = topDown; }
    void reload(); // lays the items out; the event of the page shown, the first at first, fires inside

    int page() const { return page_; } // the one it goes to, while it does
    int pageCount() const;
    void turnTo(int page); // kept between 1 and pageCount()
    void openAt(int page); // without gliding there; before reload() it is the first page shown

    // Once for the first page, then whenever the list settles on another one.
    void onPage(std::function<void(int page)> handler);
    void onTurn(std::function<void(int page)> handler); // the same, but as soon as it goes there
    void onItemTap(std::function<void(Node& item)> handler);

  protected:
    Vec2 restingPlace(Vec2 offset, Vec2 speed) const override;
    void headsFor(Vec2 rest) override;
    void settled() override;
    void tapped(const Touch& touch) override;
    void cleaned() override;

  private:
    void layOut();
    void refresh(); // after a change of what is loaded
    void goTo(int page);
    void showAt(int page);
    Size slotOf(Node& item) const;
    bool isSideways() const { return direction() == ScrollDirection::Horizontal; }
    float viewLength() const { return isSideways() ? width() : height(); }
    float wayTo(Vec2 offset) const; // from the start of the list
    float way() const { return wayTo(offset()); }
    int pageAt(Vec2 offset) const;
    Vec2 offsetAfter(float way) const;

    std::vector<Ref<Node>> items_;
    Size cell_;
    bool paged_ = false;
    bool topDown_ = true;
    bool loaded_ = false;
    int page_ = 1;
    int toldPage_ = 1; // by onPage
    Callback<void(int)> onPage_, onTurn_;
    Callback<void(Node&)> onItemTap_;
};

} // namespace engine
