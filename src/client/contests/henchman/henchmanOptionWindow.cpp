#include "client/contests/henchman/henchmanOptionWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/kit/modalWindow.h"

namespace {

constexpr float WIDTH = 460, LEFT = 70, ROW = 62, ABOVE = 80, BENEATH = 100, BUTTONS_Y = 28;
constexpr const char* EMPTY = "ui/common/checkbox_upSkin.png";
constexpr const char* TICKED = "ui/common/checkbox_selectedSkin.png";

class OptionWindow : public ModalWindow {
  public:
    OptionWindow(const std::string& title, const std::vector<std::string>& options,
                 std::function<void(int64_t)> onConfirm);

  private:
    void addOption(const std::string& caption);
    void addButton(const std::string& caption, float x, std::function<void()> act);
    void choose(size_t option);

    std::vector<Ref<engine::Sprite>> boxes_;
    size_t chosen_ = 0;
};

OptionWindow::OptionWindow(const std::string& title, const std::vector<std::string>& options,
                           std::function<void(int64_t)> onConfirm)
    : ModalWindow({.title = title,
                   .size = {WIDTH, ABOVE + ROW * static_cast<float>(options.size()) + BENEATH},
                   .closeImage = ""}) {
    for (const std::string& option : options)
        addOption(option);
    choose(0);
    addButton(text("Common_comfirm"), WIDTH * 0.3F, [this, onConfirm = std::move(onConfirm)] {
        const auto confirm = onConfirm; // the window takes it along
        const auto chosen = static_cast<int64_t>(chosen_);
        close();
        confirm(chosen);
    });
    addButton(text("Common_cancel"), WIDTH * 0.7F, [this] { close(); });
}

void OptionWindow::addOption(const std::string& caption) {
    constexpr float GAP = 14;
    const size_t number = boxes_.size();
    auto option = engine::MenuItem::area({WIDTH - 2 * LEFT, ROW});
    boxes_.push_back(engine::Sprite::create(EMPTY));
    option->put(boxes_.back(), {0, ROW / 2}, {.anchor = {{0, 0.5F}}});
    option->put(engine::Label::create(caption, {.size = FONT_SM_SIZE}), {boxes_.back()->width() + GAP, ROW / 2},
                {.anchor = {{0, 0.5F}}});
    option->onTap([this, number] { choose(number); });
    panel().put(option, {LEFT, panel().height() - ABOVE - ROW * static_cast<float>(number)}, {.anchor = {{0, 1}}});
}

void OptionWindow::addButton(const std::string& caption, float x, std::function<void()> act) {
    auto button = LButton::create("ui/common/tongyong1_upSkin.png",
                                  {.down = "ui/common/tongyong1_downSkin.png", .caption = caption});
    button->setTapHandler(std::move(act));
    panel().put(button, {x - button->width() / 2, BUTTONS_Y});
}

void OptionWindow::choose(size_t option) {
    chosen_ = option;
    for (size_t i = 0; i < boxes_.size(); ++i)
        boxes_[i]->setTexture(i == option ? TICKED : EMPTY);
}

} // namespace

namespace henchmanOptionWindow {

void showRadioWindow(const std::string& title, const std::vector<std::string>& options,
                     std::function<void(int64_t)> onConfirm) {
    openWindow<OptionWindow>(title, options, std::move(onConfirm));
}

} // namespace henchmanOptionWindow
