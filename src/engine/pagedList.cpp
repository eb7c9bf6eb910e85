// A list that is cut into pages.
#include "engine/scroll.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

namespace {

constexpr float ROUNDING = 0.5F;    // sizes are scaled to the screen; a cell that all but fits does
constexpr float TURN_SHARE = 0.15F; // of the view: dragged further, it turns the page
constexpr float TURN_SPEED = 250;   // so does a faster swipe

int wholeViews(float length, float view) {
    return view > 0 ? std::max(1, static_cast<int>(std::ceil((length - ROUNDING) / view))) : 1;
}

// Fills pages line by line, from the upper left corner.
class Flow {
  public:
    explicit Flow(Size page)
        : room_(page) {}

    void place(Size slot) {
        if (at_.x > 0 && at_.x + slot.width > room_.width + ROUNDING)
            at_ = {0, lineEnd_};
        if (at_.y > 0 && at_.y + slot.height > room_.height + ROUNDING) {
            page_ = pages();
            at_ = {};
            lineEnd_ = 0;
        }
        place_ = at_;
        at_.x += slot.width;
        lineEnd_ = std::max(lineEnd_, at_.y + slot.height);
    }

    Vec2 placed() const { return place_; } // on its page
    int page() const { return page_; }     // from 0
    int pages() const { return page_ + wholeViews(lineEnd_, room_.height); }
    float length() const { return lineEnd_; }

  private:
    Size room_;
    Vec2 at_;
    Vec2 place_;
    float lineEnd_ = 0;
    int page_ = 0;
};

} // namespace

Ref<PagedList> PagedList::create(Size view, Size cell, bool paged) {
    auto list = make<PagedList>();
    list->setContentSize(view);
    list->cell_ = cell;
    list->paged_ = paged;
    return list;
}

// --- The items

void PagedList::addItem(Ref<Node> item) {
    items_.push_back(std::move(item));
    refresh();
}

void PagedList::removeItem(Node& item) {
    Ref<Node> kept(&item);
    if (std::erase(items_, kept) == 0)
        return;
    item.removeFromParent();
    refresh();
}

void PagedList::removeAllItems() {
    items_.clear();
    container().removeAllChildren();
    page_ = toldPage_ = 1;
    refresh();
}

void PagedList::setCellSize(Size cell) {
    cell_ = cell;
    refresh();
}

void PagedList::setPaged(bool paged) {
    paged_ = paged;
    refresh();
}

void PagedList::reload() {
    layOut();
    page_ = std::clamp(page_, 1, pageCount());
    if (!loaded_ && page_ > 1)
        showAt(page_);
    loaded_ = true;
    toldPage_ = page_;
    onTurn_.call("list turn", page_);
    onPage_.call("list page", page_);
}

void PagedList::refresh() {
    if (!loaded_)
        return;
    layOut();
    if (!isMoving())
        settled();
}

Size PagedList::slotOf(Node& item) const {
    if (item.contentSize() == Size{})
        item.setContentSize(cell_);
    if (isSideways())
        return paged_ ? cell_ : Size{item.width() * item.scaleX(), cell_.height};
    return {cell_.width, item.height() * item.scaleY()};
}

void PagedList::layOut() {
    constexpr float ENDLESS = std::numeric_limits<float>::max();
    Size view = contentSize();
    float wasAt = loaded_ ? way() : 0;
    // A sideways list without pages is filled by columns: the same with its axes exchanged.
    bool byColumns = isSideways() && !paged_;
    auto turned = [&](Size size) { return byColumns ? Size{size.height, size.width} : size; };
    Size page = turned(view);
    Flow flow(paged_ ? page : Size{page.width, ENDLESS});

    std::vector<Rect> places;
    for (auto& item : items_) {
        Size slot = slotOf(*item);
        flow.place(turned(slot));
        Vec2 at = byColumns ? Vec2{flow.placed().y, flow.placed().x} : flow.placed();
        (isSideways() ? at.x : at.y) += static_cast<float>(flow.page()) * viewLength();
        places.push_back({at.x, at.y, slot.width, slot.height});
    }

    Size content = view;
    (isSideways() ? content.width : content.height) =
        paged_ ? static_cast<float>(flow.pages()) * viewLength() : std::max(viewLength(), flow.length());
    container().setContentSize(content);
    for (size_t i = 0; i < items_.size(); ++i) {
        Node& item = *items_[i];
        if (item.parent() != &container())
            container().addChild(items_[i], item.z());
        Rect box = item.boxInParent();
        float y = topDown_ ? content.height - places[i].y - places[i].height : places[i].y;
        item.setPosition(item.position() + Vec2{places[i].x, y} - Vec2{box.x, box.y});
    }
    container().setPosition(offsetAfter(std::max(0.0F, wasAt)));
}

// --- The pages

float PagedList::wayTo(Vec2 offset) const {
    return isSideways() ? -offset.x : topDown_ ? offset.y - lowestOffset().y : -offset.y;
}

Vec2 PagedList::offsetAfter(float way) const {
    Vec2 lowest = lowestOffset();
    if (isSideways())
        return {std::max(lowest.x, -way), 0};
    return {0, topDown_ ? std::min(0.0F, lowest.y + way) : std::max(lowest.y, -way)};
}

int PagedList::pageCount() const {
    return wholeViews(isSideways() ? scrollSize().width : scrollSize().height, viewLength());
}

void PagedList::turnTo(int page) {
    page = std::clamp(page, 1, pageCount());
    if (page == page_)
        return;
    setOffset(offsetAfter(static_cast<float>(page - 1) * viewLength()), true);
    goTo(page);
}

void PagedList::goTo(int page) {
    if (std::exchange(page_, page) != page)
        onTurn_.call("list turn", page);
}

void PagedList::openAt(int page) {
    if (loaded_)
        showAt(std::clamp(page, 1, pageCount()));
    else
        page_ = page;
}

void PagedList::showAt(int page) { setOffset(offsetAfter(static_cast<float>(page - 1) * viewLength())); }

Vec2 PagedList::restingPlace(Vec2 offset, Vec2 speed) const {
    if (!paged_)
        return ScrollArea::restingPlace(offset, speed);
    float at = way() / viewLength(); // in pages, from 0
    float onward = isSideways() ? -speed.x : topDown_ ? speed.y : -speed.y;
    float next = onward > TURN_SPEED                       ? std::floor(at) + 1
                 : onward < -TURN_SPEED                    ? std::ceil(at) - 1
                 : at >= static_cast<float>(toldPage_ - 1) ? std::floor(at + 1 - TURN_SHARE)
                                                           : std::ceil(at - 1 + TURN_SHARE);
    return offsetAfter(std::max(0.0F, next) * viewLength());
}

int PagedList::pageAt(Vec2 offset) const {
    int shown = 1 + static_cast<int>(std::lround(wayTo(offset) / std::max(1.0F, viewLength())));
    bool atEnd = offset == offsetAfter(std::numeric_limits<float>::max());
    return atEnd ? pageCount() : std::clamp(shown, 1, pageCount());
}

void PagedList::headsFor(Vec2 rest) {
    if (loaded_)
        goTo(pageAt(rest));
}

void PagedList::settled() {
    if (!loaded_)
        return;
    goTo(pageAt(offset()));
    if (std::exchange(toldPage_, page_) != page_)
        onPage_.call("list page", page_);
}

void PagedList::onPage(std::function<void(int page)> handler) { onPage_ = std::move(handler); }
void PagedList::onTurn(std::function<void(int page)> handler) { onTurn_ = std::move(handler); }

// --- The taps

void PagedList::tapped(const Touch& touch) {
    for (auto& item : items_)
        if (item->isVisible() && item->holds(touch.start) && item->holds(touch.point)) {
            Ref<Node> kept(item);
            onItemTap_.call("list item", *kept);
            return;
        }
}

void PagedList::onItemTap(std::function<void(Node& item)> handler) { onItemTap_ = std::move(handler); }

void PagedList::cleaned() {
    ScrollArea::cleaned();
    onPage_ = nullptr;
    onTurn_ = nullptr;
    onItemTap_ = nullptr;
}

} // namespace engine
