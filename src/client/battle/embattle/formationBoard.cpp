#include "client/battle/embattle/formationBoard.h"

FighterHead::FighterHead(int64_t headImage, const std::string& name, const StrokeLook& nameLook)
    : name_(LStrokeLabel::create(name, nameLook)) {
    auto head = engine::Sprite::create("headIco/" + std::to_string(headImage) + ".png");
    setContentSize(head->contentSize());
    setAnchor(0.5F, 0.5F);
    put(head, {width() / 2, height() / 2});
    put(name_, {width() / 2, -6});
    setDragEnabled(true);
    onDragEnd = [this] { setPosition(place_); };
}

void FighterHead::sitOn(size_t cell, Vec2 place) {
    cell_ = cell;
    place_ = place;
    setPosition(place);
}

void StrikeOrder::show(Node& board, const std::vector<Vec2>& places, float scale) {
    hide();
    for (Vec2 place : places) {
        auto badge = engine::Sprite::create("ui/formation/formationOrder" + std::to_string(badges_.size() + 1) +
                                            "_background.png");
        badge->setScale(scale);
        board.put(badge, place, {.z = 2});
        badges_.push_back(badge);
    }
}

void StrikeOrder::hide() {
    for (auto& badge : std::exchange(badges_, {}))
        badge->removeFromParent();
}
