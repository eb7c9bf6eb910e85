// No screen uses this yet.
// A grid of panels. Rows and columns count from 1, row 1 is the top one.
//
//     auto table = UiTable::create({300, 200}, 2, 3);
//     table->setColumnWidth({px(50), percent(50)});       what is left is shared by the others
//     table->addRow(1, {icon, name, price}, "lcr");       left, centred and right in their cells
#pragma once

#include "base/lib/libEvent.h"
#include "base/ui/UiPanel.h"

struct Track { // the height of a row or the width of a column
    enum { Auto, Points, Percent } unit = Auto;
    float value = 0;
};
constexpr Track px(float points) { return {Track::Points, points}; }
constexpr Track percent(float share) { return {Track::Percent, share}; } // of the room between the borders

class UiTable;
class UiButtonTable;

// What lies in a cell keeps its place by its anchor when the cell grows.
class UiCell : public UiPanel {
  public:
    void addObject(const Ref<Node>& object, int tag = Node::NO_TAG, std::string_view place = "cm") {
        addChild(object, 1, tag, place);
    }
    UiTable& splitCell(int rows, int columns); // a table that fills the cell and grows with it
    UiButtonTable& splitCellWithBtn(int rows, int columns);
    void splitCellWithGrid(int rows); // the same with a plain frame of rows
    UiTable* subTable() const;
    UiTable& getTable() const; // that it belongs to
    bool isSplit() const { return filling_ != nullptr; }
    void setContentSize(Size size) override;

  private:
    void fill(const Ref<Node>& filling);

    friend class UiTable;
    Ref<Node> filling_;
    bool covered_ = false;             // by another cell's merge
    int lastRow_ = 0, lastColumn_ = 0; // of the merge that begins here
};

class UiTable : public UiPanel {
  public:
    static Ref<UiTable> create(Size size, int rows, int columns);

    int getRowNum() const { return static_cast<int>(rows_.size()); }
    int getColumnNum() const { return static_cast<int>(columns_.size()); }
    UiCell& getCell(int row, int column) const;
    UiCell& getCell(int number) const { return *cells_.at(number - 1); } // row by row
    int cellCount() const { return static_cast<int>(cells_.size()); }
    Node* getCellObject(int row, int column, int tag = Node::NO_TAG) const; // the first, or the first with the tag
    float getRowHeight(int row) const { return rows_.at(row - 1).length; }
    float getColumnWidth(int column) const { return columns_.at(column - 1).length; }

    void setRowHeight(const std::vector<Track>& heights); // of the first rows
    void setColumnWidth(const std::vector<Track>& widths);
    void setBorderWidth(float outer, std::optional<float> inner = {}); // the frame, and the gap between cells
    void setBorderColor(Color3 color, uint8_t opacity = 255) { setColor(color, opacity); }
    void setCellColor(Color3 color, uint8_t opacity = 255);
    void setCellBackImage(const Picture& image, Fit fit = Fit::OwnSize);
    void mergeCell(int row, int column, int lastRow, int lastColumn);
    void unmergeCell(int row, int column);

    // One object for each cell, placed by the letters of its turn (l c r, t m b). Cells from a split one on get
    // nothing.
    void addRow(int row, const std::vector<Ref<Node>>& objects, std::string_view horizontal = "",
                std::string_view vertical = "");
    void addColumn(int column, const std::vector<Ref<Node>>& objects, std::string_view horizontal = "",
                   std::string_view vertical = "");

    void removeCellLayers(); // moves what the cells hold into the table, and ends them

    // For whoever lays out a screen: cells from one colour to another, and their numbers.
    void debugColor(Color3 from = {255, 128, 255}, Color3 to = {255, 0, 255}, uint8_t opacity = 255);
    void debugText();
    void debugColorAndText();
    void setContentSize(Size size) override;

  protected:
    void build(Size size, int rows, int columns);
    virtual void render();

  private:
    struct Line {
        Track wanted;
        float length = 0;
    };
    static void share(std::vector<Line>& lines, float room);
    static void setTracks(std::vector<Line>& lines, const std::vector<Track>& wanted);
    float span(const std::vector<Line>& lines, int first, int last) const;

    std::vector<Line> rows_, columns_;
    std::vector<Ref<UiCell>> cells_;
    float outer_ = 0, inner_ = 0;
};

// A table whose cells are buttons, one of them chosen.
class UiButtonTable : public UiTable {
  public:
    static Ref<UiButtonTable> create(Size size, int rows, int columns);

    struct Choice {
        int row = 1, column = 1, cell = 1;
    };
    Listeners<Choice> selected;

    void setButtonImage(const Picture& normal, const Picture& chosen, Fit fit = Fit::OwnSize);
    void selectCell(int cell, bool silent = false); // nothing for one that does not exist
    int getSelectedIndex() const { return chosen_; }
    UiCell& getSelectedCell() const { return getCell(chosen_); }
    void setVisibleNum(int count); // the first ones show

  protected:
    void render() override;

  private:
    void showState();

    std::vector<Ref<engine::MenuItem>> covers_;
    Picture normalImage_, chosenImage_;
    Fit fit_ = Fit::OwnSize;
    int chosen_ = 1, visible_ = 0;
};
