/*
 * Turns marked-up text into rows of labels and pictures, and breaks long text into rows
 * beforehand. setText replaces middle dots and calls layOut, where Reader makes the nodes of each
 * line and sets their x; layOut then stacks the lines and sets the content size. plain() marks
 * typed text with KEEP, which setText, Reader and Wrapper all heed. Wrapper only measures and
 * inserts line feeds, so its result still has to go through setText, and it follows font sizes the
 * way Reader does.
 */
#include "base/ui/UiHyperLable.h"

#include "base/lib/libFont.h"
#include "engine/readText.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace {

// Stands behind a "<" that begins no tag and before a middle dot that is to stay one. It shows as nothing.
constexpr char KEEP = '\x01';
// Two bytes in UTF-8. In a text it stands for a space, unless KEEP comes right before it.
constexpr std::string_view MIDDLE_DOT = "\xC2\xB7";

// What a text may ask for, in half of the drawn size: always readable, never larger than a screen can hold.
constexpr float SMALLEST = 4, LARGEST = 50;

// Compared as a whole: a difference in any field begins a new label. On the font stack underline
// stays false, since addGlyph fills it in from the reader's own flag.
struct Style {
    Color3 color;
    float size = 0;
    bool underline = false;
    friend bool operator==(const Style&, const Style&) = default;
};

// The opening includes the quote, so "size='" finds 10 in size='10'. A missing attribute and an
// empty one both give an empty view, and without a closing quote the rest of the tag is the value.
std::string_view attribute(std::string_view tag, std::string_view opening) {
    size_t from = tag.find(opening);
    if (from == std::string_view::npos)
        return {};
    tag.remove_prefix(from + opening.size());
    return tag.substr(0, tag.find('\''));
}

// Rounds to halves and then limits: 10.3 becomes 10.5 and 99 becomes 50. What is no number leaves
// the size as it was.
float sizeOr(std::string_view value, float otherwise) {
    const auto size = value.empty() ? std::nullopt : engine::numberIn(value); // most tags name none
    return size ? static_cast<float>(std::clamp<double>(std::round(*size * 2) / 2, SMALLEST, LARGEST)) : otherwise;
}

Color3 colorOr(std::string_view value, Color3 otherwise) {
    uint8_t parts[3];
    if (value.size() < 6)
        return otherwise;
    for (size_t i = 0; i < 3; ++i) {
        const char* from = value.data() + 2 * i;
        // from_chars stops at the first character that is no hex digit, so the pointer tells
        // whether both were read. "FF" gives 255; "1G" stops after one, and the whole colour falls
        // back.
        if (std::from_chars(from, from + 2, parts[i], 16).ptr != from + 2)
            return otherwise;
    }
    return {parts[0], parts[1], parts[2]};
}

// A name under the resource folders that cannot lead out of them.
bool isResourceName(std::string_view name) {
    return !name.empty() && name.front() != '/' && name.find("..") == std::string_view::npos &&
           name.find_first_of("\\:") == std::string_view::npos;
}

// Reads a marked-up text into lines of labels, one for each run of equal style, and pictures.
class Reader {
  public:
    // The items already have their x; layOut gives them their y. The width is the sum of theirs,
    // the height that of the tallest, and a line without items has none.
    struct Line {
        std::vector<Ref<Node>> items;
        float width = 0, height = 0;
    };

    // Only a view is kept, so the text must outlive the reader.
    Reader(std::string_view text, float size)
        : text_(text)
        , lastClose_(text.rfind('>')) {
        // The label's own style lies at the bottom of the stack and is never popped, so
        // fonts_.back() holds even after surplus closing tags.
        fonts_.push_back({ccWHITE, size});
    }

    std::vector<Line> read() {
        while (at_ < text_.size()) {
            char c = text_[at_];
            if (c == '\n') {
                // The run has to end first, because add() puts it into the last line there is.
                endRun();
                lines_.emplace_back();
                ++at_;
            } else if (c != '<' || !readTag()) {
                // A "<" that begins no tag also arrives here and is shown as itself.
                if (c != KEEP)
                    addGlyph(c);
                ++at_;
            }
        }
        endRun();
        return std::move(lines_);
    }

  private:
    // Gives a zero character past the end, so readTag can look beyond a "<" that ends the text.
    char ahead(size_t by) const { return at_ + by < text_.size() ? text_[at_ + by] : '\0'; }

    // Goes behind the tag that begins here; false when none does.
    bool readTag() {
        bool closes = ahead(1) == '/';
        switch (ahead(closes ? 2 : 1)) {
        case 'u':
            // A flag and not a count: the first closing tag ends the underline, however many were
            // opened.
            underline_ = !closes;
            break;
        case 'b':
        case 'p':
            break; // every face has one weight
        case 'f':
            if (!closes)
                return readLongTag();
            if (fonts_.size() > 1)
                fonts_.pop_back();
            at_ = std::min(text_.size(), at_ + 7);
            return true;
        case 'i':
            return !closes && readLongTag();
        default:
            return false;
        }
        // Short tags have a fixed length, three characters or four with the slash. The minimum
        // keeps at_ within a text that is cut off inside a tag.
        at_ = std::min(text_.size(), at_ + (closes ? 4 : 3));
        return true;
    }

    bool readLongTag() {
        // No closing bracket follows, so this is no tag. Comparing with the stored place spares a
        // search to the end for each unclosed tag, which would make the work grow with the square
        // of the length. It also means the find below succeeds.
        if (lastClose_ == std::string_view::npos || at_ > lastClose_)
            return false;
        size_t end = text_.find('>', at_);
        std::string_view tag = text_.substr(at_, end - at_);
        if (tag[1] == 'f') {
            const Style& below = fonts_.back();
            // An attribute that is missing or unreadable is taken from the surrounding font, so a
            // tag with only a colour inside size 12 stays at 12.
            fonts_.push_back(
                {colorOr(attribute(tag, "color='#"), below.color), sizeOr(attribute(tag, "size='"), below.size)});
        } else if (std::string_view name = attribute(tag, "src='"); isResourceName(name)) {
            // The text before the picture must become a label first, or it would land to the right
            // of it.
            endRun();
            add(engine::Sprite::create(std::string(name)));
        }
        at_ = end + 1;
        return true;
    }

    void addGlyph(char c) {
        Style style = fonts_.back();
        style.underline = underline_;
        // The old run must be drawn before runStyle_ changes, since endRun takes size, colour and
        // underline from there.
        if (!(style == runStyle_))
            endRun();
        runStyle_ = style;
        run_ += c;
    }

    void endRun() {
        if (run_.empty())
            return;
        auto label = engine::Label::create(
            run_, {.font = FONT_NAME, .size = FSX(runStyle_.size), .underline = runStyle_.underline});
        label->setColor(runStyle_.color);
        add(label);
        run_.clear();
    }

    void add(const Ref<Node>& item) {
        Line& line = lines_.back();
        item->setAnchor(0, 0);
        item->setPosition(line.width, 0);
        line.width += item->width();
        line.height = std::max(line.height, item->height());
        line.items.push_back(item);
    }

    std::string_view text_;
    size_t lastClose_;
    size_t at_ = 0;
    std::vector<Style> fonts_; // the innermost font tag last
    bool underline_ = false;
    std::string run_;
    Style runStyle_;
    // Starts with one empty line, because add() writes to the last one and layOut needs at least
    // one to find the widest.
    std::vector<Line> lines_{1};
};

} // namespace

Ref<HyperLable> HyperLable::create(const std::string& text, float size) {
    auto label = engine::make<HyperLable>();
    // Must be set before setText, which lays the text out at once.
    label->size_ = size;
    label->setCascadesOpacity(true);
    label->setText(text);
    return label;
}

void HyperLable::setText(const std::string& text) {
    text_.clear();
    size_t from = 0;
    for (size_t dot; (dot = text.find(MIDDLE_DOT, from)) != std::string::npos; from = dot + MIDDLE_DOT.size()) {
        text_.append(text, from, dot - from);
        // A kept dot is copied along with its KEEP, which Reader then drops.
        text_ += dot > 0 && text[dot - 1] == KEEP ? MIDDLE_DOT : " ";
    }
    text_.append(text, from);
    layOut();
}

void HyperLable::centreLines() {
    isCentred_ = true;
    layOut();
}

void HyperLable::layOut() {
    removeAllChildren();
    auto lines = Reader(text_, size_).read();
    Size size{std::ranges::max(lines, {}, &Reader::Line::width).width, 0};
    for (auto line = lines.rbegin(); line != lines.rend(); ++line) { // from the lowest up
        // With the widest line at 100, a centred line of 60 moves right by 20.
        float indent = isCentred_ ? (size.width - line->width) / 2 : 0;
        for (auto& item : line->items) {
            item->setPosition(item->position().x + indent, size.height);
            addChild(item);
        }
        size.height += line->height;
    }
    setContentSize(size);
}

// A typed "<" gets KEEP behind it, so readTag finds no tag letter there and shows it. KEEP
// characters in the input are dropped first, so those in the result all come from here.
std::string plain(std::string_view typed) {
    std::string safe;
    for (size_t i = 0; i < typed.size(); ++i) {
        if (typed[i] == KEEP)
            continue;
        if (typed.substr(i, MIDDLE_DOT.size()) == MIDDLE_DOT)
            safe += KEEP;
        safe += typed[i];
        if (typed[i] == '<')
            safe += KEEP;
    }
    return safe;
}

namespace {

// How many bytes of markup a text begins with.
size_t markupLength(std::string_view text) {
    if (text.starts_with(KEEP))
        return 1;
    if (!text.starts_with('<'))
        return 0;
    bool closes = text.starts_with("</");
    char name = text.size() > (closes ? 2U : 1U) ? text[closes ? 2 : 1] : '\0';
    // These are the letters that readTag knows, and a closing i is no tag there either. A new tag
    // has to be added in both places.
    bool isTag = name == 'u' || name == 'b' || name == 'p' || name == 'f' || (name == 'i' && !closes);
    size_t end = isTag ? text.find('>') : std::string_view::npos;
    return end == std::string_view::npos ? 0 : end + 1;
}

// Puts line feeds into a text, piece by piece: a character or a tag.
class Wrapper {
  public:
    // The width is in drawn units, the size in halves of them; FSX converts the size as Reader
    // does for its labels.
    Wrapper(float width, float size)
        : width_(width)
        , sizes_{size} {}

    std::string wrap(std::string_view text) {
        while (!text.empty()) {
            if (size_t length = markupLength(text)) {
                std::string_view tag = text.substr(0, length);
                text.remove_prefix(length);
                place(tag, widthOfTag(tag));
            } else {
                std::string_view character = libFont::takeCharacter(text);
                place(character,
                      libFont::characterWidth(character == "\t" ? " " : character, FONT_NAME, FSX(sizes_.back())));
            }
        }
        return std::move(rows_);
    }

  private:
    // Only a picture takes room. Font tags change the size of what follows.
    float widthOfTag(std::string_view tag) {
        // Mirrors the font stack of Reader, so that each character is measured at the size it will
        // be drawn in.
        if (tag.starts_with("<f"))
            sizes_.push_back(sizeOr(attribute(tag, "size='"), sizes_.back()));
        else if (tag.starts_with("</f") && sizes_.size() > 1)
            sizes_.pop_back();
        std::string_view picture = tag.starts_with("<i") ? attribute(tag, "src='") : "";
        return isResourceName(picture) ? engine::Sprite::create(std::string(picture))->width() : 0;
    }

    void place(std::string_view piece, float wide) {
        if (piece == "\n") {
            startRow(0);
        } else {
            used_ += wide;
            sinceSpace_ += wide;
            // Tags have no width and cannot break a row, and a space may hang over the edge.
            if (wide > 0 && used_ > width_ && piece != " ")
                breakRow(wide);
        }
        rows_ += piece;
        if (piece == " ") {
            afterSpace_ = rows_.size();
            sinceSpace_ = 0;
        }
    }

    void breakRow(float lastPiece) {
        // The break goes behind the last space, and what followed it moves down. At width 100 with
        // characters 20 wide, "aaa bbb" overflows at the second b: the new row starts with 40
        // used. Without a space it breaks before this piece, unless the piece is alone in its row,
        // which would leave an empty row.
        if (afterSpace_ > 0) {
            rows_.insert(afterSpace_, "\n");
            startRow(sinceSpace_);
        } else if (used_ > lastPiece) {
            rows_ += '\n';
            startRow(lastPiece);
        }
    }

    void startRow(float used) {
        used_ = sinceSpace_ = used;
        afterSpace_ = 0;
    }

    float width_;
    std::vector<float> sizes_; // the innermost font tag last
    std::string rows_;
    size_t afterSpace_ = 0; // behind the row's last space, 0 for none
    float used_ = 0, sinceSpace_ = 0;
};

} // namespace

std::string wrapped(std::string_view text, float width, float size) { return Wrapper(width, size).wrap(text); }

bool isMarkedUp(std::string_view text) { return text.find("<font") != std::string_view::npos; }
