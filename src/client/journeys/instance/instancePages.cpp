#include "client/journeys/instance/instancePages.h"

namespace {

constexpr int COLUMNS = 5, ROWS = 2, TILES = COLUMNS * ROWS;

// A picture that points at the tile, up and down.
Ref<Node> createMark(const std::string& picture, Vec2 tile) {
    auto mark = engine::Sprite::create(picture);
    mark->setPosition(tile + Vec2{InstanceButton::SIZE.width / 2, InstanceButton::SIZE.height - mark->height() / 2});
    mark->runAction(act::repeatForever(act::sequence(act::moveBy(0.4, {0, -8}), act::moveBy(0.4, {0, 8}))));
    return mark;
}

} // namespace

Ref<InstancePages> InstancePages::create(instanceData::Instances instances, MakeTile makeTile, std::string mark) {
    auto pages = engine::make<InstancePages>();
    InstancePages* self = pages.get();
    self->setContentSize(SIZE);
    self->instances_ = std::move(instances);
    self->makeTile_ = std::move(makeTile);
    self->mark_ = std::move(mark);

    self->list_ = DottedList::create(SIZE, SIZE);
    for (size_t first = 0; first == 0 || first < self->instances_.size(); first += TILES) {
        self->pages_.push_back(native::ZQDataListItem::create());
        self->list_->add(self->pages_.back());
    }
    self->addChild(self->list_);

    auto target = std::find_if(self->instances_.begin(), self->instances_.end(), [](auto* one) { return one->isFind; });
    int targetPage = 1;
    if (target != self->instances_.end()) {
        self->target_ = *target;
        targetPage = static_cast<int>(target - self->instances_.begin()) / TILES + 1;
    }
    self->list_->onPage([self](int page) {
        self->draw(page);
        self->delay(0, [self, page] {
            self->draw(page - 1);
            self->draw(page + 1);
        });
    });
    self->list_->list().openAt(targetPage);
    self->list_->reload();
    return pages;
}

void InstancePages::draw(int page) {
    if (page < 1 || page > static_cast<int>(pages_.size()) || !pages_[page - 1]->children().empty())
        return;
    const int first = (page - 1) * TILES, end = std::min(first + TILES, static_cast<int>(instances_.size()));
    for (int i = first; i < end; ++i) {
        int column = i % COLUMNS, row = (i - first) / COLUMNS;
        Vec2 place{InstanceButton::SIZE.width * static_cast<float>(column),
                   InstanceButton::SIZE.height * static_cast<float>(ROWS - 1 - row)};
        auto tile = makeTile_(*instances_[i]);
        tile->setPosition(place);
        pages_[page - 1]->addChild(tile);
        if (instances_[i] == target_)
            pages_[page - 1]->addChild(createMark(mark_, place), 1);
    }
}
