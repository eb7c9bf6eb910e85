#include "base/kit/rulesPopup.h"

#include "base/kit/scrollingText.h"

namespace {
constexpr float MARGIN = 55, HEADER = 80, FOOTER = 35;
}

Ref<ModalWindow> showRules(const std::string& title, const std::string& rules, const WindowLook& look) {
    auto window = ModalWindow::open(look);
    window->title().setText(title);
    const Size frame = window->panel().contentSize();
    window->panel().put(scrollingText(rules, {frame.width - 2 * MARGIN, frame.height - HEADER - FOOTER}),
                        {MARGIN, FOOTER});
    return window;
}
