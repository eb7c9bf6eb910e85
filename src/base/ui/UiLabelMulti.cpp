/*
 * Lays out texts, links and pictures in rows of a limited width, and joins labels side by side
 * into one item. In UiFlowLabel a new value, font or handler ends in render, which drops the
 * children and makes them anew: flow shares the pieces out among lines, then stack places each
 * line and adds its nodes. Nodes from before a change are therefore no longer shown. UiLabelMulti
 * is laid out once, in create.
 */
#include "base/ui/UiLabelMulti.h"

#include "base/lib/libFont.h"

#include <utf8.h>

namespace {

// The beginning of a text that fits; at least one character, so that a line is never empty.
std::string fitting(const std::string& text, const FontRecord& font, float width, bool isNewLine) {
    std::string head = libFont::stringWithWidth(text, width, font.name, font.size);
    // An empty head sends the text to the next line. On a fresh line that would repeat for ever,
    // so one character is taken even if it is too wide.
    if (!head.empty() || !isNewLine)
        return head;
    size_t end = 1;
    while (end < text.size() && utf8::internal::is_trail(text[end]))
        ++end;
    return text.substr(0, end);
}

} // namespace

Ref<UiFlowLabel> UiFlowLabel::create(std::string_view format, float lineWidth, float lineHeight) {
    auto label = engine::make<UiFlowLabel>();
    label->lineWidth_ = lineWidth > 0 ? lineWidth : winSize.width;
    label->lineHeight_ = lineHeight;
    for (char kind : format)
        label->pieces_.push_back({kind, "", ccf(), nullptr});
    return label;
}

void UiFlowLabel::setResource(const std::vector<std::optional<std::string>>& values) {
    for (size_t i = 0; i < std::min(values.size(), pieces_.size()); ++i)
        if (values[i])
            pieces_[i].value = *values[i];
    render();
}

void UiFlowLabel::setResourceById(int piece, const std::string& value) {
    // at() throws for a number below 1 or above the count of pieces.
    pieces_.at(piece - 1).value = value;
    render();
}

void UiFlowLabel::setFont(const std::vector<FontRecord>& fonts) {
    for (size_t i = 0; i < std::min(fonts.size(), pieces_.size()); ++i)
        pieces_[i].font = fonts[i];
    render();
}

void UiFlowLabel::onTap(int piece, std::function<void()> handler) {
    pieces_.at(piece - 1).handler = std::move(handler);
    // A link gets its handler when it is made, so a new handler needs new nodes.
    render();
}

Ref<Node> UiFlowLabel::nodeOf(const Piece& piece, const std::string& value) const {
    if (piece.kind == 'i')
        return Picture(value).sprite();
    if (piece.kind == 'l')
        return UiLabel::labelWithLink(value, piece.font, piece.handler);
    return UiLabel::create(value, piece.font);
}

std::vector<UiFlowLabel::Line> UiFlowLabel::flow(float width) const {
    std::vector<Line> lines(1);
    float x = 0;
    auto newLine = [&] {
        lines.emplace_back();
        x = 0;
    };
    auto place = [&](const Piece& piece, const Ref<Node>& node) {
        (piece.kind == 'i' ? lines.back().pictures : lines.back().texts).push_back(node);
        lines.back().all.push_back(node);
        x += node->width();
    };
    for (const Piece& piece : pieces_) {
        for (std::string rest = piece.value; !rest.empty();) {
            auto whole = nodeOf(piece, rest);
            // Links and pictures are never cut: they move to the next line, and at its start they
            // are placed even if too wide. Only a text is split, so with 50 left of a line its
            // beginning fills those 50 and the rest goes on below.
            if (x + whole->width() <= width || (piece.kind != 's' && x == 0)) {
                place(piece, whole);
                break;
            }
            std::string head = piece.kind == 's' ? fitting(rest, piece.font, width - x, x == 0) : "";
            if (!head.empty())
                place(piece, nodeOf(piece, head));
            rest.erase(0, head.size());
            if (!rest.empty())
                newLine();
        }
    }
    return lines;
}

float UiFlowLabel::stack(const Line& line, float y) {
    float texts = lineHeight_, pictures = lineHeight_, font = 0;
    for (auto& text : line.texts) {
        texts = std::max(texts, text->height());
        // The cast holds because texts receives the nodes of every kind but i, and nodeOf makes
        // those as UiLabel or UiLinkLabel.
        font = std::max(font, static_cast<UiLabel&>(*text).getFont().size);
    }
    for (auto& picture : line.pictures)
        pictures = std::max(pictures, picture->height());
    float offset = (texts - font) / 2; // pictures stand on the foot of the letters
    float height = line.pictures.empty() ? texts : std::max(texts, pictures + offset);
    float x = 0;
    for (auto& node : line.all) {
        bool isText = std::find(line.texts.begin(), line.texts.end(), node) != line.texts.end();
        node->setAnchor(0, isText ? 0.5F : 0);
        node->setPosition(x, isText ? y + height / 2 : y + offset);
        addChild(node);
        x += node->width();
    }
    return height;
}

void UiFlowLabel::render() {
    removeAllChildren();
    float whole = 0;
    for (const Piece& piece : pieces_)
        if (!piece.value.empty())
            whole += nodeOf(piece, piece.value)->width();
    // Short contents make a narrow node: pieces of 180 in all under a limit of 300 give a width of
    // 180.
    float width = std::min(lineWidth_, whole), y = 0;
    auto lines = flow(width);
    for (auto line = lines.rbegin(); line != lines.rend(); ++line) // from the lowest up
        y += stack(*line, y);
    setContentSize(width, y);
}

Ref<UiLabelMulti> UiLabelMulti::create(const std::vector<Part>& parts) {
    auto item = engine::make<UiLabelMulti>();
    item->setAnchor(0, 0);
    Size size;
    for (const Part& part : parts) {
        auto label = UiLabel::create(part.text, part.font);
        label->setAnchor(0, 0);
        // Two units lie between labels, none before the first: widths of 50 and 30 put the second
        // at 52 and make 82 in all.
        label->setPosition(size.width > 0 ? size.width + 2 : 0, 0);
        size = {label->position().x + label->width(), std::max(size.height, label->height())};
        item->addChild(label, 1);
    }
    item->setContentSize(size);
    return item;
}
