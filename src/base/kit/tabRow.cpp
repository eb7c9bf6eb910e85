#include "base/kit/tabRow.h"

#include <algorithm>

// One that is too long for its tab is drawn smaller, and the others then as well.
static void alignCaptions(const std::vector<Ref<LButton>>& buttons) {
    std::vector<engine::Label*> captions;
    for (const auto& button : buttons)
        if (button)
            captions.insert(captions.end(), {button->normalLable(), button->selectedLable(), button->disabledLable()});
    float smallest = 1;
    for (const auto* caption : captions)
        smallest = std::min(smallest, caption->scaleY());
    for (auto* caption : captions)
        caption->setScale(smallest);
}

Ref<TabRow> TabRow::create(std::vector<Tab> tabs, const TabRowLook& look) {
    auto row = engine::make<TabRow>();
    Vec2 place;
    for (size_t i = 0; i < tabs.size(); ++i) {
        const Tab& tab = tabs[i];
        auto& page = row->pages_.emplace_back(Node::create());
        page->setContentSize(look.page);
        row->put(page, {0, -look.page.height});
        auto& button = row->buttons_.emplace_back();
        if (!tab.isOpen)
            continue;
        const Picture& chosen = tab.chosen ? tab.chosen : look.chosen;
        button = LButton::create(tab.up ? tab.up : look.up, {.down = chosen,
                                                             .disabled = chosen,
                                                             .caption = tab.caption,
                                                             .fontSize = look.fontSize,
                                                             .selectColor = look.color,
                                                             .defaultColor = look.chosenColor});
        button->setTapHandler([self = row.get(), i] { self->choose(i); });
        if (tab.sign)
            button->put(tab.sign.sprite(), {button->width() / 2, button->height() / 2}, {.z = 2});
        row->put(button, place);
        row->setContentSize(place.x + button->width(), button->height());
        place = place + (look.isColumn ? Vec2{0, -button->height() - look.gap} : Vec2{button->width() + look.gap, 0});
    }
    alignCaptions(row->buttons_);
    row->tabs_ = std::move(tabs);
    return row;
}

void TabRow::choose(size_t tab) {
    mark(tab);
    const auto show = tabs_.at(tab).show; // a copy: it may close the window
    show();
}

void TabRow::mark(size_t tab) {
    chosen_ = tab;
    for (size_t i = 0; i < buttons_.size(); ++i) {
        pages_[i]->setVisible(i == tab);
        if (buttons_[i])
            buttons_[i]->setEnabled(i != tab);
    }
}
