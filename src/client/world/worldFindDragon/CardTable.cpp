#include "client/world/worldFindDragon/CardTable.h"

namespace {
constexpr const char* BACK = "ui/worldFindDragon/card_background.png";
}

CardTable::CardTable(const Look& look)
    : look_(look) {
    for (auto& column : columns_) {
        column = Node::create();
        addChild(column);
    }
    deal();
}

Vec2 CardTable::placeOf(size_t column, size_t row) const {
    return look_.top + Vec2{static_cast<float>(column) * look_.step.x, -static_cast<float>(row) * look_.step.y};
}

engine::Sprite& CardTable::addCard(size_t column, const std::string& picture, Vec2 place, float scale) {
    auto card = engine::Sprite::create(picture);
    card->setScale(scale);
    return columns_[column]->put(card, place);
}

void CardTable::deal(Columns columns) {
    constexpr double SLIDE = 0.6, FANS_AT = DEAL - SLIDE;
    for (size_t column = 0; column < COLUMNS; ++column) {
        if (!columns[column])
            continue;
        columns_[column]->removeAllChildren();
        const Vec2 top = placeOf(column, 0);
        for (size_t row = 0; row < ROWS; ++row)
            addCard(column, BACK, top - Vec2{0, look_.rise}, look_.card)
                .runAction(act::sequence(act::moveTo(SLIDE, top), act::delay(FANS_AT - SLIDE),
                                         act::moveTo(SLIDE, placeOf(column, row))));
    }
}

void CardTable::pulse(Columns columns) {
    constexpr double STEP = 0.1;
    for (size_t column = 0; column < COLUMNS; ++column) {
        const auto& cards = columns_[column]->children();
        for (size_t row = 0; columns[column] && row < cards.size(); ++row) {
            const auto turn = static_cast<double>(column % 2 == 0 ? row : cards.size() - 1 - row);
            cards[row]->runAction(
                act::repeat(act::sequence(act::delay(turn * STEP), act::scaleTo(STEP, look_.card * 1.2F),
                                          act::scaleTo(STEP, look_.card)),
                            2));
        }
    }
}

void CardTable::show(const Cards& drawn, Columns columns) {
    for (size_t column = 0; column < COLUMNS; ++column) {
        if (!columns[column])
            continue;
        columns_[column]->removeAllChildren();
        for (size_t row = 0; row < ROWS; ++row)
            addCard(column, BACK, placeOf(column, row), look_.card).setGrey(true);
        const Vec2 middle = (placeOf(column, 0) + placeOf(column, ROWS - 1)) * 0.5F;
        addCard(column, format("ui/worldFindDragon/%d.png", drawn[column] + 1), middle, look_.drawn);
    }
}
