#include "base/lib/Common.h"

#include "engine/app.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/log.h"
#include "native/phone.h"

#include <cctype>
#include <cmath>
#include <fstream>
#include <random>

Size winSize;
float DEFAULT_SCREEN_W, DEFAULT_SCREEN_H;
float SPACE_X, SPACE_Y;
float FSW_SCALE = 1;
Vec2 EXIT_POINT;
Size TILE_SIZE;
Size kInsideBgSize;
float INNER_PANNEL_HEIGHT, INNER_PANNEL_YPOS, CLOSE_YMARGIN, CLOST_BUTTON_EXPANDSIZE;

namespace {

float widthRatio = 1, heightRatio = 1, fitScale = 1;
std::vector<Weak<engine::Scene>> slidOver; // what SlideInRPopScene() goes back to
std::mt19937_64 dice;

constexpr double SLIDE_FADE = 0.3, BUBBLE = 0.2;

// A dark picture over the whole window that comes or goes, then removes itself.
void fade(Node& node, engine::ActionPtr change, uint8_t from) {
    auto cover = engine::Sprite::create("common/tongyong_1102.png");
    cover->setScaleX(winSize.width / std::max(1.0F, cover->width()));
    cover->setScaleY(winSize.height / std::max(1.0F, cover->height()));
    cover->setPosition(winSize.width / 2, winSize.height / 2);
    cover->setOpacity(from);
    node.addChild(cover, 99);
    cover->runAction(act::sequence(std::move(change), act::remove()));
}

} // namespace

void readScreen() {
    winSize = engine::screenSize();
    DEFAULT_SCREEN_W = winSize.width;
    DEFAULT_SCREEN_H = winSize.height;
    SPACE_X = winSize.width / 80;
    SPACE_Y = winSize.height / 80;
    widthRatio = winSize.width / DEFAULT_Map_W;
    heightRatio = winSize.height / DEFAULT_Map_H;
    fitScale = std::min(widthRatio, heightRatio);
    FSW_SCALE = 1;
    EXIT_POINT = {winSize.width - SX(30), winSize.height - SY(30)};
    TILE_SIZE = {winSize.width / MAP_SIZE.width, winSize.height / MAP_SIZE.height};
    kInsideBgSize = {SX(400), SY(240)};
    INNER_PANNEL_HEIGHT = winSize.height - SY(41);
    INNER_PANNEL_YPOS = SY(8);
    CLOSE_YMARGIN = SY(3);
    CLOST_BUTTON_EXPANDSIZE = SX(5);
    CCLog("screen Scale x:%f  y:%f  FS:%f  FSS:%s", widthRatio, heightRatio, fitScale, FSS());
}

float FS(float v) { return fitScale * v; }
float FSS(float v) { return fitScale < 1 ? fitScale * v * 1.3F : fitScale * v; }
float RFS(float v) { return v / fitScale; }
float FSW(Node& node) {
    if (node.width() > 0 && node.height() > 0)
        FSW_SCALE = std::min(winSize.width / node.width(), winSize.height / node.height());
    node.setScale(FSW_SCALE);
    return FSW_SCALE;
}
float FullWidthScale() { return widthRatio; }
float DSX(float v) { return v * widthRatio; }
float DSY(float v) { return v * heightRatio; }
float SX(float v) { return winSize.width * v / 480; }
float SY(float v) { return winSize.height * v / 320; }
float ccfs(float v) { return FS(v); }
float MapSXToLc(float x) { return x * widthRatio; }
// Not by the rounded ratio: who stands at the edge of a house would come back into it.
float MapSYToLc(float y) { return winSize.height - y * winSize.height / DEFAULT_Map_H; }
float MapSXToG(float x) { return x / widthRatio; }
float MapSYToG(float y) { return (winSize.height - y) / heightRatio; }

engine::TextStyle FontRecord::style() const {
    return {.font = name, .size = size, .outline = strokeColor, .underline = isUnderLine};
}

FontRecord ccf(std::string name, float size, Color3 color, std::optional<Color3> strokeColor, bool isUnderLine) {
    return {std::move(name), size, color, strokeColor, isUnderLine};
}

const FontPresets m_Font{
    .Emoney = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccYELLOW, ccBLACK, false),
    .Money = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_004, ccBLACK, false),
    .Honor = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_001, ccBLACK, false),
    .Prestige = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_001, ccBLACK, false),
    .Title = ccf(FONT_NAME, FONT_SM_SIZE, ccC_001, std::nullopt, false),
    .Common = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_001, std::nullopt, false),
    .Link = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccYELLOW, ccYELLOW, true),
    .Link2 = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_004, ccC_004, true),
    .Combo = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_007, std::nullopt, false),
    .Note = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_009, std::nullopt, false),
    .TabNor = ccf(FONT_NAME, FONT_SM_SIZE, ccC_001, std::nullopt, false),
    .TabSel = ccf(FONT_NAME, FONT_SM_SIZE, ccYELLOW, std::nullopt, false),
    .StatusTitle = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_001, std::nullopt, false),
    .StatusValue = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_004, std::nullopt, false),
    .FighterNum = ccf(FONT_NAME, FONT_SM_SIZE, ccC_001, std::nullopt, false),
    .Fighter = ccf(FONT_NAME, FONT_SM_SIZE, ccC_004, std::nullopt, true),
    .JifenT = ccf(FONT_NAME, FONT_SM_SIZE, ccC_004, std::nullopt, false),
    .JifenV = ccf(FONT_NAME, FONT_SM_SIZE, ccC_009, std::nullopt, false),
    .CampTitle = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_001, std::nullopt, false),
    .CampValue = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccC_004, std::nullopt, false),
    .Button = ccf(FONT_NAME, FONT_SM_SIZE, ccWHITE, std::nullopt, false),
    .DjsT = ccf(FONT_NAME, FONT_DEF_SIZE, ccRED, std::nullopt, false),
    .DjsV = ccf(FONT_NAME, FONT_DEF_SIZE, ccRED, std::nullopt, false),
    .Version = ccf(FONT_NAME, FONT_MOBILE_SIZE, ccBLACK, ccBLACK, false),
    .Privilege = ccf(FONT_NAME, FONT_DEF_SIZE, ccBrown, ccBrown, true),
    .FacebookShare = ccf(FONT_NAME, FONT_SMM_SIZE, ccBrown, ccBrown, true),
};

std::string P(const std::string& name) { return engine::files::find(name); }
Ref<engine::Texture> IMAGE(const std::string& name) { return engine::textures::load(name); }

engine::Align ccta(std::string_view code) {
    return code == "r" ? engine::Align::Right : code == "c" ? engine::Align::Center : engine::Align::Left;
}

void CenterBG(Node& node) {
    Vec2 anchor = node.isPlacedByCorner() ? Vec2{} : node.anchor();
    float w = node.width() * node.scaleX(), h = node.height() * node.scaleY();
    if (node.isPlacedByCorner()) // it scales about its centre, so its corner is not where its box begins
        node.setPosition((winSize.width - node.width()) / 2, (winSize.height - node.height()) / 2);
    else
        node.setPosition(winSize.width / 2 + w * anchor.x - w / 2, winSize.height / 2 + h * anchor.y - h / 2);
}

void CenterToP(Node& node, float dx, float dy) {
    if (!node.parent())
        return;
    Vec2 anchor = node.isPlacedByCorner() ? Vec2{} : node.anchor();
    Size outer = node.parent()->contentSize(), inner = node.contentSize();
    node.setPosition(outer.width / 2 + inner.width * (anchor.x - 0.5F) + dx,
                     outer.height / 2 + inner.height * (anchor.y - 0.5F) + dy);
}

Rect getGlobalRect(const Node& node) {
    Vec2 origin = node.toScreen().apply({0, 0});
    return {origin.x, origin.y, node.width(), node.height()};
}

void debugGlobalRect(Node& parent, const Node& node, Color3 color) {
    Rect box = getGlobalRect(node);
    auto layer = engine::ColorLayer::create({color.r, color.g, color.b, 128}, {box.width, box.height});
    layer->setPosition(box.x, box.y);
    parent.addChild(layer, 99999);
}

void addtoGlobalRect(Node& parent, Node& node, int z) {
    Vec2 place = node.toScreen().apply({0, 0});
    Ref<Node> moved = node.detach();
    moved->setAnchor(0, 0);
    moved->setPosition(place);
    parent.addChild(moved, z);
}

Vec2 getScreenPosition(const Node& node) {
    Vec2 sum;
    for (const Node* at = &node; at; at = at->parent())
        sum = sum + at->position();
    return sum;
}

void commReplaceScene(Ref<engine::Scene> scene) { engine::replaceScene(std::move(scene)); }
void commPopScene() { engine::popScene(); }
void popupScene() { engine::popScene(); }

void SlideInLPushScene(Ref<engine::Scene> scene) {
    std::erase_if(slidOver, [](const Weak<engine::Scene>& waiting) { return !waiting; });
    slidOver.emplace_back(engine::runningScene());
    engine::pushScene(std::move(scene), engine::Entry::FromRight);
}

void SlideInLReplaceScene(Ref<engine::Scene> scene) {
    engine::replaceScene(std::move(scene), engine::Entry::FromRight);
}

void SlideInRPopScene() {
    if (slidOver.empty())
        return;
    Ref<engine::Scene> back(slidOver.back().get());
    slidOver.pop_back();
    if (back)
        engine::replaceScene(back, engine::Entry::FromLeft);
}

void commFadeOut(Node& node) { fade(node, act::fadeOut(SLIDE_FADE), 255); }
void commFadeIn(Node& node) { fade(node, act::fadeIn(SLIDE_FADE), 0); }

void pushBubble(Node& node) {
    node.setScale(0.05F);
    node.runAction(act::scaleTo(BUBBLE, 1));
}

void popBubble(Node& node, std::function<void()> then) {
    node.runAction(act::sequence(act::scaleTo(BUBBLE, 0), act::call(std::move(then))));
}

void delayAction(Node& node, double seconds, std::function<void()> fn) { node.delay(seconds, std::move(fn)); }

void writeLog(const std::string& line) { engine::logLine("[game] " + line); }

void LogFile(const std::string& name, const std::string& line) {
    std::ofstream file(P(name), std::ios::app);
    if (file)
        file << line << '\n';
}

bool isFileExist(const std::string& name) { return engine::files::exists(P(name)); }

int64_t VxGetLanguage() {
    std::string language = native::phone::shell().language();
    return language == "zh_TW" ? 1 : language == "en_US" ? 2 : 0;
}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    for (size_t from = 0;;) {
        size_t to = separator.empty() ? std::string_view::npos : text.find(separator, from);
        pieces.emplace_back(text.substr(from, to - from));
        if (to == std::string_view::npos)
            return pieces;
        from = to + separator.size();
    }
}

bool IsillegalString(std::string_view text) {
    return text.empty() ||
           !std::all_of(text.begin(), text.end(), [](unsigned char c) { return c < 128 && std::isalnum(c); });
}

int compareFloat(double a, double b) {
    constexpr double BAND = 0.000001;
    return a < b - BAND ? -1 : a > b + BAND ? 1 : 0;
}

int64_t randomBetween(int64_t lowest, int64_t highest) {
    return std::uniform_int_distribution<int64_t>(lowest, std::max(lowest, highest))(dice);
}
void seedRandom(int64_t seed) { dice.seed(static_cast<uint64_t>(seed)); }

Time VxCalculateTime(int64_t seconds) { return {seconds / 3600, seconds % 3600 / 60, seconds % 60}; }

std::string formatTime(int64_t seconds, std::string_view fmt) {
    Time time = VxCalculateTime(seconds);
    return format(fmt, time.hours, time.minutes, time.seconds);
}

std::tm currentTime() { return engine::clock::local(engine::clock::deviceSeconds()); }

std::string getOsDate(const std::string& fmt, std::optional<int64_t> time) {
    return formatDate(fmt, engine::clock::local(time.value_or(engine::clock::deviceSeconds())));
}

std::string formatDate(const std::string& fmt, const std::tm& date) {
    char text[256];
    return {text, std::strftime(text, sizeof text, fmt.c_str(), &date)};
}

bool isSameDay(const std::tm& a, const std::tm& b) {
    return a.tm_year == b.tm_year && a.tm_mon == b.tm_mon && a.tm_mday == b.tm_mday;
}

std::string eventTime(int64_t time) {
    std::tm date = engine::clock::local(time);
    return formatDate(isSameDay(date, currentTime()) ? "%H:%M" : "%m-%d", date);
}
