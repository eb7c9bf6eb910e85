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
    void setScrollSize(Size content); // how far it can move
    Size scrollSize() const { return container_->contentSize(); }
    Vec2 offset() const { return container_->position(); }
    void setOffset(Vec2 offset, bool animated = false); // kept within the content
    void showTop();                                     // the upper end of a tall content
    void setDirection(ScrollDirection direction) { direction_ = direction; }
    ScrollDirection direction() const { return direction_; }
    void setScrollEnabled(bool enabled) { enabled_ = enabled; }
    bool isMoving() const; // under a finger, rolling out or going to a page

    void onScroll(std::function<void()> handler);  // the offset has changed
    void onSettled(std::function<void()> handler); // it has come to rest

    ScrollArea();

  protected:
    // Where it is to come to rest when it is let go at this offset with this speed.
    virtual Vec2 restingPlace(Vec2 offset, Vec2 speed) const;
    Vec2 lowestOffset() const;
    void setContentSize(Size size) override;

  private:
    bool onTouch(const Touch& touch);

    Ref<Node> container_;
    ScrollDirection direction_ = ScrollDirection::Vertical;
    bool enabled_ = true;
    bool dragging_ = false;
    Vec2 speed_;
    Callback<void()> onScroll_;
    Callback<void()> onSettled_;
};

// Items of one cell size, by rows or by pages. Pages count from 1 and are whole views, also where the items are rows.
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
    void reload(); // lays the items out; the first page's event fires inside

    int page() const;
    int pageCount() const;
    void turnTo(int page); // kept between 1 and pageCount()

    // Once for the first page, then whenever the list settles on another one.
    void onPage(std::function<void(int page)> handler);
    void onItemTap(std::function<void(Node& item)> handler);

    PagedList();

  protected:
    Vec2 restingPlace(Vec2 offset, Vec2 speed) const override;

  private:
    void layOut();
    void settle();

    std::vector<Ref<Node>> items_;
    Size cell_;
    bool paged_ = false;
    bool topDown_ = true;
    bool loaded_ = false;
    int toldPage_ = 0;
    Callback<void(int)> onPage_;
    Callback<void(Node&)> onItemTap_;
};

} // namespace engine
