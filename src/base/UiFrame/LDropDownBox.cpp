#include "base/UiFrame/LDropDownBox.h"

#include "base/UiFrame/LButton.h"
#include "base/kit/overNeighbours.h"

namespace LDropDownBox {

namespace {

constexpr float WIDTH = 215, ROW = 30;

Weak<Node> list;

Ref<Node> listOf(const std::vector<std::string>& texts, const std::function<void(int)>& choose) {
    float height = ROW * static_cast<float>(texts.size());
    auto layer = engine::ColorLayer::create({123, 123, 123, 80}, {WIDTH, height});
    for (int i = 0; i < static_cast<int>(texts.size()); ++i) {
        float top = height - ROW * static_cast<float>(i);
        auto label = engine::Label::create(texts[i], FONT_NAME, FONT_SMM_SIZE);
        label->setPosition(100, top - FSY(8));
        layer->addChild(label);
        auto band = engine::MenuItem::area({WIDTH, ROW});
        band->setAnchor(0, 0);
        band->setPosition(0, top - ROW);
        band->onTap([choose, row = i + 1] { choose(row); });
        layer->addChild(band);
    }
    return layer;
}

} // namespace

void pullDownBox(Node& parent, std::vector<std::string> texts, std::function<void(int)> onChoose, size_t chosen) {
    auto field = LButton::create("ui/dragonLair/inputText.png", "ui/dragonLair/inputText.png", {},
                                 chosen <= texts.size() ? texts[chosen - 1] : "");
    auto arrow = LButton::create("ui/dragonLair/dropDown_upSkin.png", "ui/dragonLair/dropDown_DownSkin.png");
    arrow->setPosition(field->width() - arrow->width() + FSX(10), -FSY(3));

    auto choose = [field = Weak<LButton>(field), texts, onChoose = std::move(onChoose)](int row) {
        field->setString(texts[row - 1]);
        removePopupLayer();
        if (onChoose)
            onChoose(row);
    };
    auto toggle = [box = Weak<Node>(&parent), texts, choose] {
        bool wasOpen = list && list->parent() == box.get();
        removePopupLayer();
        if (wasOpen)
            return;
        auto opened = listOf(texts, choose);
        opened->setPosition(0, 40);
        list = opened;
        box->addChild(opened);
        keepOverNeighbours(*box, *opened);
    };
    field->setTapHandler(toggle);
    arrow->setTapHandler(toggle);
    parent.addChild(field);
    parent.addChild(arrow);
}

void removePopupLayer() {
    if (list)
        list->removeFromParent();
    list = nullptr;
}

} // namespace LDropDownBox
