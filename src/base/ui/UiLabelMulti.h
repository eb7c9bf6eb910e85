// No screen uses this yet.
// Texts made of pieces: one that flows into lines, and one that is a single thing to tap.
#pragma once

#include "base/kit/picture.h"
#include "base/ui/UiLabel.h"

// Texts, links and pictures one after the other, in lines of a width. Texts are cut where a line is full.
//
//     auto line = UiFlowLabel::create("sls", 300);
//     line->setResource({"Menang lawan ", "Rimba", " di arena"});
//     line->onTap(2, showPlayer);
class UiFlowLabel : public Node {
  public:
    // One letter for each piece: s a text, l a link, i a picture.
    static Ref<UiFlowLabel> create(std::string_view format, float lineWidth = 0, float lineHeight = 0);

    // Pieces count from 1; texts for texts and links, resource names for pictures. Without a value a piece stays.
    void setResource(const std::vector<std::optional<std::string>>& values);
    void setResourceById(int piece, const std::string& value);
    const std::string& getResourceById(int piece) const { return pieces_.at(piece - 1).value; }
    void setFont(const std::vector<FontRecord>& fonts); // of the first pieces
    void onTap(int piece, std::function<void()> handler);

  private:
    struct Piece {
        char kind = 's';
        std::string value;
        FontRecord font;
        std::function<void()> handler;
    };
    struct Line {
        std::vector<Ref<Node>> texts, pictures, all; // "all" in order
    };
    void render();
    std::vector<Line> flow(float width) const;
    Ref<Node> nodeOf(const Piece& piece, const std::string& value) const;
    float stack(const Line& line, float y); // its height

    std::vector<Piece> pieces_;
    float lineWidth_ = 0, lineHeight_ = 0;
};

// Labels side by side in one item to tap.
class UiLabelMulti : public engine::MenuItem {
  public:
    struct Part {
        std::string text;
        FontRecord font;
    };
    static Ref<UiLabelMulti> create(const std::vector<Part>& parts);
};
