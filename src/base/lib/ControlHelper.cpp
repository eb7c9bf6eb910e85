#include "base/lib/ControlHelper.h"

#include "engine/callback.h"

namespace ControlHelper {

namespace {

struct Entry {
    PopFunc id;
    engine::Callback<void()> close;
};
std::vector<Entry> open; // the newest last
PopFunc lastId = 0;

} // namespace

Ref<UiButton> createCloseButton(const std::string& image) {
    auto button = UiButton::create(image);
    button->expandClickSize(CLOST_BUTTON_EXPANDSIZE);
    return button;
}

Ref<engine::MenuItem> getMaskLayer(Size size, std::function<void()> onTap) {
    auto mask = engine::MenuItem::area(size);
    mask->setAnchor(0, 0);
    mask->onTap(std::move(onTap));
    return mask;
}

void getMaskLayer(Node& parent) {
    for (const Node* node = &parent; node; node = node->parent())
        if (node->isModal()) // as every dialog is
            return;
    parent.setModal(true);
}

void drawJinDuTiao(float fraction, Node& parent, const Picture& left, const Picture& middle, const Picture& right,
                   float leftX) {
    parent.removeAllChildren();
    if (fraction <= 0)
        return;
    float x = leftX;
    auto append = [&](const Ref<engine::Sprite>& piece) {
        piece->setAnchor(0, 0);
        piece->setPosition(x, 0);
        parent.addChild(piece);
        x += piece->width();
    };
    float caps = left.size().width + right.size().width;
    auto between = middle.sprite();
    Size whole = between->contentSize();
    float capShare = caps / (whole.width + caps);
    append(left.sprite());
    if (fraction > capShare) {
        float share = (std::min(fraction, 1.0F) - capShare) / (1 - capShare);
        between->setTextureRect({0, 0, whole.width * share, whole.height});
        append(between);
    }
    append(right.sprite());
}

PopFunc addPopFunc(std::function<void()> close) {
    open.push_back({++lastId, std::move(close)});
    return lastId;
}

void addPopFunc(Node& owner, std::function<void()> close) {
    owner.onClean([id = addPopFunc(std::move(close))] { removePopFunc(id); });
}

void removePopFunc(PopFunc entry) {
    std::erase_if(open, [&](const Entry& e) { return e.id == entry; });
}

void execPopFunc() {
    auto closing = std::exchange(open, {});
    for (auto entry = closing.rbegin(); entry != closing.rend(); ++entry)
        entry->close.call("close a window");
    open.clear();
}

} // namespace ControlHelper
