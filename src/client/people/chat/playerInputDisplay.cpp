#include "client/people/chat/playerInputDisplay.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/lib/libFont.h"
#include "base/ui/UiHyperLable.h"
#include "base/ui/UiLabel.h"
#include "client/people/playerView/selectTip.h"

namespace playerInputDisplay {

namespace {

constexpr float CHAT_FONT_SIZE = 20;
constexpr Color3 BODY{85, 182, 201};
constexpr Color3 SPEAKER{255, 214, 120};
constexpr int TICKER_NAME_TOUCH = -127, TICKER_LINK_TOUCH = -120;

FontRecord chatFont(Color3 color, bool underlined = false) {
    return ccf(FONT_NAME, CHAT_FONT_SIZE, color, {}, underlined);
}

Ref<Node> label(const std::string& said, Color3 color) { return UiLabel::create(said, chatFont(color)); }

Color3 convertStrToRGB(std::string_view hex) {
    auto part = [&](size_t at) { return static_cast<uint8_t>(std::stoi(std::string(hex.substr(at, 2)), nullptr, 16)); };
    return RGB(part(0), part(2), part(4));
}

// --- Measuring

float getCharWidth(std::string_view character) { return libFont::characterWidth(character, FONT_NAME, CHAT_FONT_SIZE); }

// --- Rows

class Rows {
  public:
    void add(Ref<Node> piece) {
        Row& row = rows_.back();
        row.width += piece->width();
        row.height = std::max(row.height, piece->height());
        row.pieces.push_back(std::move(piece));
    }
    void startNext() { rows_.emplace_back(); }
    float width() const { return rows_.back().width; } // of the row that is being filled

    Ref<Node> stack() const {
        Size size;
        for (const Row& row : rows_)
            size = {std::max(size.width, row.width), size.height + row.height};
        auto all = Node::create();
        all->setContentSize(size);
        Vec2 at{0, size.height};
        for (const Row& row : rows_) {
            at = {0, at.y - row.height};
            for (const auto& piece : row.pieces) {
                piece->setAnchor(0, 0.5F);
                piece->setPosition(at.x, at.y + row.height / 2);
                all->addChild(piece);
                at.x += piece->width();
            }
        }
        return all;
    }

  private:
    struct Row {
        std::vector<Ref<Node>> pieces;
        float width = 0, height = 0;
    };
    std::vector<Row> rows_{1};
};

// --- What can be tapped

// In the city only what lies at the lower edge of the screen may react; the rest belongs to the street. The lines
// beside the chat's button shrink with the screen, their distance from its edge doesn't.
bool isClickFunc(const Node& node) { return node.boxOnScreen().y <= FSY(5) + 107 * FSS() || chatScene::isOpen(); }

Ref<Node> speaker(const chatScene::Line& line, bool inTicker) {
    std::string said = " " + line._name + ":";
    bool isPlayer = line._type < chatScene::GuildRecruitment && line._id != playerInfo::getPlayerID();
    if (!isPlayer)
        return label(said, SPEAKER);
    auto link = UiLabel::labelWithLink(said, chatFont(SPEAKER, true));
    link->onTap([self = link.get(), id = line._id, name = line._name] {
        if (isClickFunc(*self))
            selectTip::createTip(*self, id, name);
    });
    if (inTicker)
        link->menuItem().setTouchPriority(TICKER_NAME_TOUCH);
    return link;
}

Ref<Node> actionLink(const chatScene::Line& line, bool inTicker) {
    const Link* action = linkOf(line._type);
    if (!action)
        return nullptr;
    auto link = UiLabel::labelWithLink(text(action->key), chatFont(ccRED, true));
    link->onTap([self = link.get(), action, line] {
        if (!action->onlyWhereChatIs || isClickFunc(*self))
            action->follow(line);
    });
    if (inTicker)
        link->menuItem().setTouchPriority(TICKER_LINK_TOUCH);
    return link;
}

bool namesSpeaker(const chatScene::Line& line) { return line._type <= chatScene::GuildRecruitment; }

} // namespace

std::vector<std::string> cutIntoRows(std::string_view said, float firstRoom, float width) {
    std::vector<std::string> rows{""};
    float room = firstRoom, used = 0, sinceBlank = 0;
    size_t afterBlank = 0; // in the row that is being filled
    auto next = [&](std::string begun = "", float taken = 0) {
        rows.push_back(std::move(begun));
        room = width;
        used = sinceBlank = taken;
        afterBlank = 0;
    };
    while (!said.empty()) {
        std::string_view character = libFont::takeCharacter(said);
        if (character == "\n") {
            next();
            continue;
        }
        float wide = getCharWidth(character);
        if (used + wide > room && character != " ") {
            if (afterBlank > 0) {
                std::string word = rows.back().substr(afterBlank);
                rows.back().resize(afterBlank);
                next(std::move(word), sinceBlank);
            } else if (used > 0 || room < width) {
                next();
            }
        }
        rows.back() += character;
        used += wide;
        sinceBlank += wide;
        if (character == " ") {
            afterBlank = rows.back().size();
            sinceBlank = 0;
        }
    }
    return rows;
}

Ref<Node> createWorldChatMultiLineLabel(const chatScene::Line& line, float width, bool inTicker) {
    auto channel = chatScene::getChannelInfo(line._type).value_or(chatScene::Channel{"", "FFFFFF"});
    Rows rows;
    rows.add(label("[" + channel.name + "] ", convertStrToRGB(channel.colour)));
    if (namesSpeaker(line)) {
        bool woman = line._type < chatScene::GuildRecruitment && line._sex == 0;
        rows.add(engine::Sprite::create(woman ? "ui/chat/female.png" : "ui/chat/male.png"));
        rows.add(speaker(line, inTicker));
    }
    if (rows.width() > width)
        rows.startNext();
    bool first = true;
    for (const std::string& said : cutIntoRows(line._text, width - rows.width(), width)) {
        if (!std::exchange(first, false))
            rows.startNext();
        if (!said.empty())
            rows.add(label(said, BODY));
    }
    if (auto link = actionLink(line, inTicker)) {
        if (rows.width() + link->width() > width)
            rows.startNext();
        rows.add(link);
    }
    return rows.stack();
}

Ref<Node> createNotice(const chatScene::Line& line, float width) {
    auto channel = chatScene::getChannelInfo(line._type).value_or(chatScene::Channel{"", "FFFFFF"});
    std::string said = format("<font color='#%s'>[%s]</font> ", channel.colour, channel.name) +
                       (line.ownColours ? line._text : "<font color='#55B6C9'>" + line._text + "</font>");
    return HyperLable::create(dealString(said, width));
}

Ref<Node> createPrivateChatLabel(const chatScene::PrivateMessage& message) {
    constexpr float WIDTH = 480;
    auto said = engine::Label::create(message._text, chatFont(BODY).style(), {WIDTH, 0}, engine::Align::Left);
    auto name = label(message._name + ": ", BODY);
    auto time = label(getOsDate("%X", message._time), ccGRAY);
    auto all = Node::create();
    float top = said->height();
    auto place = [&](const Ref<Node>& piece, float x, float y) {
        piece->setAnchor(0, 0);
        piece->setPosition(x, y);
        all->addChild(piece);
    };
    place(said, 0, 0);
    place(name, 0, top);
    place(time, name->width(), top);
    all->setContentSize(std::max(name->width() + time->width(), said->width()),
                        top + std::max(name->height(), time->height()));
    return all;
}

std::string dealString(std::string_view said, float width) { return wrapped(said, width, CHAT_FONT_SIZE / 2); }

} // namespace playerInputDisplay
