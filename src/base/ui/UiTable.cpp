/*
 * Lays out a grid of cells whose lines are fixed, a percentage of the room, or share what is left.
 * The setters for tracks, borders and merges store what is wanted and end in render(), which has
 * share() work out the lengths and then places the cells from the top left. Sizing a cell also
 * sizes the table that fills it, so nested tables lay themselves out in turn. The button table
 * puts a tap area on each cell and brings pictures and areas up to date after the layout.
 */
#include "base/ui/UiTable.h"

#include "native/VxCxControl.h"

// --- A cell

UiTable& UiCell::splitCell(int rows, int columns) {
    fill(UiTable::create(contentSize(), rows, columns));
    return *subTable();
}

UiButtonTable& UiCell::splitCellWithBtn(int rows, int columns) {
    auto table = UiButtonTable::create(contentSize(), rows, columns);
    fill(table);
    return *table;
}

void UiCell::splitCellWithGrid(int rows) { fill(native::VxPropertyGrid::create(contentSize(), rows)); }

// Finds a button table as well, since that is a UiTable. Null for a cell that is not split or is
// filled with something else.
UiTable* UiCell::subTable() const { return dynamic_cast<UiTable*>(filling_.get()); }
// The cell must still lie in its table: a parent of another type makes the cast throw
// std::bad_cast.
UiTable& UiCell::getTable() const { return dynamic_cast<UiTable&>(*parent()); }

void UiCell::fill(const Ref<Node>& filling) {
    // Remembered so that setContentSize() stretches this child, while it only shifts the others.
    filling_ = filling;
    filling_->setAnchor(0.5F, 0.5F);
    filling_->setPosition(width() / 2, height() / 2);
    addChild(filling_);
}

void UiCell::setContentSize(Size size) {
    // Taken before the base class stores the new size, or the growth would come out as zero.
    Size growth{size.width - width(), size.height - height()};
    UiPanel::setContentSize(size);
    for (auto& child : children())
        if (child != filling_ && !holdsBack(*child))
            child->setPosition(child->position() +
                               Vec2{growth.width * child->anchor().x, growth.height * child->anchor().y});
    if (filling_) {
        filling_->setContentSize(size);
        filling_->setPosition(size.width / 2, size.height / 2);
    }
}

// --- The table

Ref<UiTable> UiTable::create(Size size, int rows, int columns) {
    auto table = engine::make<UiTable>();
    table->build(size, rows, columns);
    return table;
}

void UiTable::build(Size size, int rows, int columns) {
    rows_.resize(rows);
    columns_.resize(columns);
    // Made row by row, the order that getCell() counts in, and before setContentSize(), which lays
    // out nothing while cells_ is empty.
    for (int i = 0; i < rows * columns; ++i) {
        auto cell = engine::make<UiCell>();
        // render() gives the top left corner of a cell as its position.
        cell->setAnchor(0, 1);
        addChild(cell);
        cells_.push_back(cell);
    }
    setContentSize(size);
}

// Row 2, column 3 of a table with 4 columns is cell 7. A number outside the table makes at()
// throw.
UiCell& UiTable::getCell(int row, int column) const { return getCell((row - 1) * getColumnNum() + column); }

Node* UiTable::getCellObject(int row, int column, int tag) const {
    const UiCell& cell = getCell(row, column);
    for (auto& child : cell.children())
        if (!cell.holdsBack(*child) && (tag == NO_TAG || child->tag() == tag))
            return child.get();
    return nullptr;
}

// Percentages are of the whole room, not of what is left. With a room of 280, px(50), percent(50)
// and one Auto line get 50, 140 and 90. If the fixed lines take more than the room, the Auto lines
// become negative, and render() hides cells without a positive size.
void UiTable::share(std::vector<Line>& lines, float room) {
    float left = room;
    int shared = 0;
    for (Line& line : lines) {
        if (line.wanted.unit == Track::Auto) {
            ++shared;
            continue;
        }
        line.length = line.wanted.unit == Track::Points ? line.wanted.value : room * line.wanted.value / 100;
        left -= line.length;
    }
    // Without an Auto line shared is 0, but then the division is never reached.
    for (Line& line : lines)
        if (line.wanted.unit == Track::Auto)
            line.length = left / static_cast<float>(shared);
}

// From one line to another, with the gaps between them.
float UiTable::span(const std::vector<Line>& lines, int first, int last) const {
    // Begins one gap below zero, as there is one gap fewer than there are lines: 50 and 60 with a
    // gap of 2 make 112.
    float length = -inner_;
    for (int i = first; i <= last; ++i)
        length += lines[i - 1].length + inner_;
    return length;
}

void UiTable::render() {
    // A width of 300 with three columns, a gap of 2 and a frame of 5 leaves 300 - 4 - 10 = 286 to
    // share.
    share(rows_, height() - inner_ * static_cast<float>(getRowNum() - 1) - 2 * outer_);
    share(columns_, width() - inner_ * static_cast<float>(getColumnNum() - 1) - 2 * outer_);
    // The y axis points up, so the rows start at the upper edge and top shrinks from row to row.
    float top = height() - outer_;
    for (int row = 1; row <= getRowNum(); ++row) {
        float x = outer_;
        for (int column = 1; column <= getColumnNum(); ++column) {
            UiCell& cell = getCell(row, column);
            // Without a merge lastColumn_ and lastRow_ are 0, and max() falls back to the cell's
            // own line.
            Size size{span(columns_, column, std::max(column, cell.lastColumn_)),
                      span(rows_, row, std::max(row, cell.lastRow_))};
            cell.setPosition(x, top);
            cell.setContentSize(size);
            // Covered cells are placed and sized like the others and only hidden, so what they
            // hold is there again after unmergeCell().
            cell.setVisible(!cell.covered_ && size.width > 0 && size.height > 0);
            x += columns_[column - 1].length + inner_;
        }
        top -= rows_[row - 1].length + inner_;
    }
}

void UiTable::setContentSize(Size size) {
    UiPanel::setContentSize(size);
    if (!cells_.empty())
        render();
}

void UiTable::setTracks(std::vector<Line>& lines, const std::vector<Track>& wanted) {
    // A shorter list leaves the remaining lines as they were, and surplus entries are ignored.
    for (size_t i = 0; i < std::min(lines.size(), wanted.size()); ++i)
        lines[i].wanted = wanted[i];
}

void UiTable::setRowHeight(const std::vector<Track>& heights) {
    setTracks(rows_, heights);
    render();
}

void UiTable::setColumnWidth(const std::vector<Track>& widths) {
    setTracks(columns_, widths);
    render();
}

void UiTable::setBorderWidth(float outer, std::optional<float> inner) {
    outer_ = outer;
    // Without a gap of its own the inner border is as wide as the frame.
    inner_ = inner.value_or(outer);
    render();
}

void UiTable::setCellColor(Color3 color, uint8_t opacity) {
    for (auto& cell : cells_)
        cell->setColor(color, opacity);
}

void UiTable::setCellBackImage(const Picture& image, Fit fit) {
    for (auto& cell : cells_)
        cell->setBackImage(image, fit);
}

void UiTable::mergeCell(int row, int column, int lastRow, int lastColumn) {
    for (int r = row; r <= lastRow; ++r)
        for (int c = column; c <= lastColumn; ++c)
            getCell(r, c).covered_ = r != row || c != column;
    getCell(row, column).lastRow_ = lastRow;
    getCell(row, column).lastColumn_ = lastColumn;
    render();
}

void UiTable::unmergeCell(int row, int column) {
    UiCell& head = getCell(row, column);
    // The extent is read from the head, so it may be reset only after the loops. For a cell
    // without a merge they do not run.
    for (int r = row; r <= head.lastRow_; ++r)
        for (int c = column; c <= head.lastColumn_; ++c)
            getCell(r, c).covered_ = false;
    head.lastRow_ = head.lastColumn_ = 0;
    render();
}

namespace {
// Turn 0 of "lr" with no vertical letters gives "lm"; a turn past the end of both gives "cm".
std::string placeOf(size_t turn, std::string_view horizontal, std::string_view vertical) {
    return {turn < horizontal.size() ? horizontal[turn] : 'c', turn < vertical.size() ? vertical[turn] : 'm'};
}
} // namespace

void UiTable::addRow(int row, const std::vector<Ref<Node>>& objects, std::string_view horizontal,
                     std::string_view vertical) {
    // A cell covered by a merge still uses up its object, which stays hidden along with it.
    for (int i = 0; i < std::min(getColumnNum(), static_cast<int>(objects.size())); ++i) {
        UiCell& cell = getCell(row, i + 1);
        if (cell.isSplit())
            return;
        cell.addObject(objects[i], NO_TAG, placeOf(i, horizontal, vertical));
    }
}

void UiTable::addColumn(int column, const std::vector<Ref<Node>>& objects, std::string_view horizontal,
                        std::string_view vertical) {
    for (int i = 0; i < std::min(getRowNum(), static_cast<int>(objects.size())); ++i) {
        UiCell& cell = getCell(i + 1, column);
        if (cell.isSplit())
            return;
        cell.addObject(objects[i], NO_TAG, placeOf(i, horizontal, vertical));
    }
}

// Works from the inside out: a nested table gives up its cells first and then moves here as one
// child. Afterwards cells_ is empty and getCell() throws, so the setters that call render() can no
// longer be used.
void UiTable::removeCellLayers() {
    for (auto& cell : std::exchange(cells_, {})) {
        if (UiTable* table = cell->subTable())
            table->removeCellLayers();
        // Children are placed from the lower left corner, while the cell's position is its upper
        // left one. For a cell at 10,90 that is 40 high the corner is 10,50, and a child at 5,5
        // ends up at 15,55.
        Vec2 corner = cell->position() - Vec2{0, cell->height()};
        // Loops over a copy, because detach() changes the cell's own list.
        for (auto& child : std::vector<Ref<Node>>(cell->children())) {
            child->detach();
            child->setPosition(child->position() + corner);
            addChild(child, cell->z());
        }
        cell->removeFromParent();
    }
}

void UiTable::debugColor(Color3 from, Color3 to, uint8_t opacity) {
    // The white of the table shows only through gaps, so one is opened where there is none.
    if (inner_ == 0)
        setBorderWidth(outer_ == 0 ? 0.5F : outer_, 0.5F);
    setColor(ccWHITE, opacity);
    for (int i = 0; i < cellCount(); ++i) {
        // Divides by the number of cells, so the last stays one step short of the end colour: 128
        // to 0 over four cells gives 128, 96, 64 and 32.
        auto between = [&](int low, int high) { return static_cast<uint8_t>(low + (high - low) * i / cellCount()); };
        cells_[i]->setColor({between(from.r, to.r), between(from.g, to.g), between(from.b, to.b)}, opacity);
    }
}

void UiTable::debugText() {
    for (int i = 0; i < cellCount(); ++i) {
        // With three columns, index 4 reads "2,2".
        auto label = engine::Label::create(format("%d,%d", i / getColumnNum() + 1, i % getColumnNum() + 1), FONT_NAME,
                                           FONT_BIG_SIZE);
        label->setColor(ccBLACK);
        cells_[i]->addChild(label, 999, NO_TAG, "cm");
    }
}

void UiTable::debugColorAndText() {
    debugColor();
    debugText();
}

// --- The table of buttons

Ref<UiButtonTable> UiButtonTable::create(Size size, int rows, int columns) {
    auto table = engine::make<UiButtonTable>();
    UiButtonTable* self = table.get();
    // This already runs the overridden render(), which finds covers_ empty and so touches no
    // button.
    table->build(size, rows, columns);
    table->visible_ = table->cellCount();
    for (int i = 1; i <= table->cellCount(); ++i) {
        auto cover = engine::MenuItem::area(table->getCell(i).contentSize());
        // With anchor 0 the area does not shift when its cell grows; render() only has to size it.
        cover->setAnchor(0, 0);
        cover->onTap([self, i] { self->selectCell(i); });
        table->getCell(i).addChild(cover);
        table->covers_.push_back(cover);
    }
    table->showState();
    return table;
}

void UiButtonTable::render() {
    // Goes first, because the tap areas copy the sizes it gives the cells.
    UiTable::render();
    for (size_t i = 0; i < covers_.size(); ++i)
        covers_[i]->setContentSize(getCell(static_cast<int>(i) + 1).contentSize());
    showState();
}

void UiButtonTable::setButtonImage(const Picture& normal, const Picture& chosen, Fit fit) {
    normalImage_ = normal;
    chosenImage_ = chosen;
    fit_ = fit;
    showState();
}

void UiButtonTable::showState() {
    for (int i = 1; i <= static_cast<int>(covers_.size()); ++i) {
        getCell(i).setBackImage(i == chosen_ ? chosenImage_ : normalImage_, fit_);
        getCell(i).setVisible(i <= visible_);
        covers_[i - 1]->setVisible(i != chosen_); // a tap on the chosen one does nothing
    }
}

void UiButtonTable::selectCell(int cell, bool silent) {
    // Checked against all cells, not the visible ones, so code can choose a hidden cell.
    if (cell < 1 || cell > cellCount())
        return;
    // Changed and shown before the event, so a listener that asks for the selected cell gets the
    // new one.
    chosen_ = cell;
    showState();
    // Cell 5 of a table with three columns is row 2, column 2.
    Choice choice{(cell - 1) / getColumnNum() + 1, (cell - 1) % getColumnNum() + 1, cell};
    if (!silent)
        selected.doEventListener(choice);
}

void UiButtonTable::setVisibleNum(int count) {
    visible_ = count;
    showState();
}
