#include "base/UiFrame/LSelectBox.h"

#include "base/UiFrame/LButton.h"
#include "base/kit/overNeighbours.h"

namespace {
constexpr float HEIGHT = 37, ROW = 30;
constexpr float FRAME = 6; // around the rows
constexpr Color3 TEXT{22, 146, 198};
} // namespace

Ref<LSelectBox> LSelectBox::create(std::vector<std::string> texts, std::function<void(int)> handler, int index,
                                   Opens direction, float width) {
    auto box = engine::make<LSelectBox>();
    LSelectBox* self = box.get();
    box->texts_ = std::move(texts);
    box->handler_ = std::move(handler);
    box->direction_ = direction;
    box->setContentSize(width, HEIGHT);

    auto field =
        engine::MenuItem::create(engine::NineSlice::create("ui/crossServer/inputText.png", {}, {width, HEIGHT}));
    field->setAnchor(0, 0);
    field->onTap([self] { self->showPopup(); });
    box->addChild(field);
    box->label_ = engine::Label::create("", FONT_NAME, FONT_SM_SIZE);
    box->label_->setPosition(width / 2, HEIGHT / 2);
    box->addChild(box->label_, 99);
    auto arrow = LButton::create("ui/crossServer/dropDown_upSkin.png", "ui/crossServer/dropDown_DownSkin.png");
    arrow->setPosition(width, -5);
    arrow->setTapHandler([self] { self->showPopup(); });
    box->addChild(arrow);
    box->setSelectIndex(index);
    return box;
}

void LSelectBox::setColors(std::vector<Color3> colors) {
    colors_ = std::move(colors);
    label_->setColor(colorOf(index_));
}

Color3 LSelectBox::colorOf(int index) const { return colors_.empty() ? TEXT : colors_.at(index - 1); }

void LSelectBox::setSelectIndex(int index) {
    if (index < 1 || index > static_cast<int>(texts_.size()))
        return;
    index_ = index;
    label_->setText(texts_[index - 1]);
    label_->setColor(colorOf(index));
}

void LSelectBox::showPopup() {
    hidePopup();
    Size size{width(), ROW * static_cast<float>(texts_.size())};
    popup_ = Node::create();
    auto outside = engine::MenuItem::area(winSize * 4); // enough from any place, also in a scaled dialog
    outside->onTap([this] { hidePopup(); });
    popup_->addChild(outside);
    auto background = engine::NineSlice::create("ui/crossServer/selectBox_background.png", {},
                                                {size.width + 2 * FRAME, size.height + 2 * FRAME});
    background->setAnchor(0, 0);
    background->setPosition(-FRAME, -FRAME);
    popup_->addChild(background);
    for (int i = 0; i < static_cast<int>(texts_.size()); ++i) {
        auto text = engine::Label::create(texts_[i], FONT_NAME, FONT_SM_SIZE);
        text->setColor(colorOf(i + 1));
        auto row = engine::MenuItem::ofLabel(text);
        row->setPosition(size.width / 2, size.height - (static_cast<float>(i) + 0.5F) * ROW);
        row->setTouchArea(Rect{row->width() / 2 - size.width / 2, row->height() / 2 - ROW / 2, size.width, ROW});
        row->onTap([this, i] { onSelect(i + 1); });
        popup_->addChild(row);
    }
    popup_->setPosition(0, direction_ == Opens::Below ? -size.height - FRAME : HEIGHT + FRAME);
    addChild(popup_, 100);
    keepOverNeighbours(*this, *popup_);
}

void LSelectBox::hidePopup() {
    if (auto open = std::exchange(popup_, nullptr))
        open->removeFromParent();
}

void LSelectBox::onSelect(int index) {
    setSelectIndex(index);
    hidePopup();
    handler_.call("select box", index);
}
