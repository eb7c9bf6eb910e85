#include "client/journeys/instance/instanceTip.h"

#include "base/globals.h"
#include "base/ui/UiButton.h"
#include "client/journeys/instance/instanceEntry.h"
#include "native/Utils.h"

namespace {

constexpr float WIDTH = 300, MARGIN = 15, TEXT_WIDTH = WIDTH - 2 * MARGIN, GAP = 5, TEXT_SIZE = 18;

// The table lists an item, then a figure, and so on.
std::string lootNames(const std::string& dropid) {
    std::string names;
    const auto pieces = Split(dropid, ",");
    for (size_t i = 0; i < pieces.size(); i += 2)
        if (const auto* item = commonData::getGoodInfo(std::atoll(pieces[i].c_str())))
            names += (names.empty() ? "" : ", ") + item->goodName;
    constexpr size_t MOST_BYTES = 200;
    constexpr int MOST_CHARACTERS = 200;
    return names.size() > MOST_BYTES ? native::Utils::GetSubString(names, MOST_CHARACTERS) + "..." : names;
}

Ref<Node> rating(const instanceData::InstanceRecord& instance) {
    auto row = Node::create();
    auto& caption = row->put(engine::Label::create(text("Instance_GuoGuanPingJia"), {.size = TEXT_SIZE}), {0, 0},
                             {.anchor = {{0, 0}}});
    row->setContentSize(TEXT_WIDTH, caption.height());
    for (int64_t i = 0; instance.pass && i < instance.score; ++i) {
        auto star = engine::Sprite::create("ui/instance/bgStart_background.png");
        star->setScale(0.5F);
        row->put(star, {caption.width() + 14 + 18 * static_cast<float>(i), caption.height() / 2});
    }
    return row;
}

} // namespace

Ref<Node> createInstanceTip(const instanceData::InstanceRecord& instance, std::function<void()> onClose) {
    constexpr float CLOSE_BUTTON = 40; // beside the name
    auto line = [](const std::string& words, Color3 color, float size = TEXT_SIZE, float width = TEXT_WIDTH) {
        auto label = engine::Label::create(words, {.size = size}, {width, 0}, engine::Align::Left);
        label->setColor(color);
        return Ref<Node>(label);
    };
    auto separator = [] {
        auto picture = engine::Sprite::create("ui/backpack/alert.png");
        picture->setScaleX(TEXT_WIDTH / picture->width());
        return Ref<Node>(picture);
    };
    const std::vector<Ref<Node>> rows{line(instance.subName, ccLYELLOW, 22, TEXT_WIDTH - CLOSE_BUTTON),
                                      line(format(text("Instance_TiLiLabel"), INSTANCE_STAMINA), ccRYELLOW),
                                      separator(),
                                      line(text("Instance_PassReward"), ccLYELLOW),
                                      line(lootNames(instance.dropid), ccRYELLOW),
                                      line(format("%s %d", text("ClearOut_YueLi"), instance.getSee), ccRYELLOW),
                                      line(format("%s %d", text("ClearOut_TongQian"), instance.getMoney), ccRYELLOW),
                                      separator(),
                                      rating(instance)};
    float height = 2 * MARGIN - GAP;
    for (auto& row : rows)
        height += row->height() + GAP;

    auto tip = engine::NineSlice::create("ui/common/t.png", {20, 20, 24, 24}, {WIDTH, height});
    tip->setTouchHandler([self = tip.get()](const engine::Touch& touch) { return self->holds(touch.point); },
                         {.isTap = true}); // or the buttons beneath it would go first
    float y = height - MARGIN;
    for (auto& row : rows) {
        tip->put(row, {MARGIN, y}, {.anchor = {{0, 1}}});
        y -= row->height() + GAP;
    }
    auto close = UiButton::create("ui/common/smallClose_downSkip.png", "ui/common/smallClose_upSkip.png");
    close->setTapHandler(std::move(onClose));
    tip->put(close, {WIDTH - close->width() - 4, height - close->height() - 4}, {.z = 1});
    tip->setAnchor(0, 0);
    return tip;
}
