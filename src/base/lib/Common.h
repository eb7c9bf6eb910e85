// What every screen uses without asking: lengths, places, colours, fonts, scene changes, time and text.
//
// Three grids: most screens are laid out on 1024 x 768 and scaled as a whole by FS(); FSX() and FSY() double a length
// that was written at half size; SX() and SY() stretch the old grid of 480 x 320.
#pragma once

#include "base/common/VerConfig.h"
#include "base/lib/format.h"
#include "engine/label.h"
#include "engine/scene.h"
#include "engine/sprite.h"

#include <algorithm>
#include <cstdint>
#include <ctime>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

using engine::Color3;
using engine::Color4;
using engine::Node;
using engine::Rect;
using engine::Ref;
using engine::Size;
using engine::Vec2;
using engine::Weak;
namespace act = engine::act;

// --- Lengths. The window's size is read once, by readScreen().
constexpr float DEFAULT_Map_W = 1024;
constexpr float DEFAULT_Map_H = 768;
extern Size winSize;
extern float DEFAULT_SCREEN_W, DEFAULT_SCREEN_H;
extern float SPACE_X, SPACE_Y;
extern float FSW_SCALE; // set by the latest FSW()
void readScreen();

float FS(float v = 1);  // the design fitted into the window
float FSS(float v = 1); // the same, larger on small screens: popups
float RFS(float v = 1); // back from the window to the design
float FSW(Node& node);  // scales the node to fill the window as far as it fits; the scale
float FullWidthScale();
float DSX(float v = 1);
float DSY(float v = 1);
float SX(float v);
float SY(float v);
constexpr float FSX(float v) { return v * 2; }
constexpr float FSY(float v) { return v * 2; }
constexpr float Half_Float(float v) { return v * 0.5F; }
float ccfs(float v);      // the older widgets' scaling, that of FS()
float MapSXToLc(float x); // the map counts from its upper left corner, the screen from its lower left one
float MapSYToLc(float y);
float MapSXToG(float x);
float MapSYToG(float y);

// --- Layout constants
constexpr float MONSTER_SACLE = 1.6F; // of a boss on an instance map
constexpr float INIT_PLAYERX = 150;
constexpr float INIT_PLAYERY = 200;
constexpr Size MAP_SIZE{60, 40};
constexpr float EIDT_HEIGHT = FSY(24);
extern Vec2 EXIT_POINT;
extern Size TILE_SIZE;
extern Size kInsideBgSize;
extern float INNER_PANNEL_HEIGHT, INNER_PANNEL_YPOS, CLOSE_YMARGIN;
extern float CLOST_BUTTON_EXPANDSIZE; // how far a close button's touch area is widened
constexpr const char* DEFAULT_WINDOW_BACKGROUND = "ui/common/commonWindowBG.jpg";
constexpr const char* DEFAULT_WINDOW_Close = "ui/common/btnClose_upSkin.png";

// --- Colours
// basic
constexpr Color3 ccBLACK{0, 0, 0};
constexpr Color3 ccWHITE{255, 255, 255};
constexpr Color3 ccYELLOW{255, 255, 0};
constexpr Color3 ccBLUE{0, 0, 255};
constexpr Color3 ccGREEN{0, 255, 0};
constexpr Color3 ccRED{255, 0, 0};
constexpr Color3 ccMAGENTA{255, 0, 255};
constexpr Color3 ccPINK{240, 125, 250};
constexpr Color3 ccORANGE{206, 79, 2};
constexpr Color3 ccGRAY{166, 166, 166};
// shades
constexpr Color3 ccLYELLOW{255, 198, 0};
constexpr Color3 ccDYELLOW{221, 164, 74};
constexpr Color3 ccRYELLOW{243, 238, 183};
constexpr Color3 ccLBLUE{34, 193, 249};
constexpr Color3 ccLGRAY{182, 170, 153};
constexpr Color3 ccSKYBLUE{34, 193, 249};
constexpr Color3 ccBrown{210, 105, 30};
constexpr Color3 ccMWHITE{210, 192, 178};
constexpr Color3 ccBUTTON{255, 185, 0};
// five elements: metal, wood, water, fire, earth
constexpr Color3 ccJIN{255, 162, 0};
constexpr Color3 ccMU{39, 196, 18};
constexpr Color3 ccSHUI{38, 204, 190};
constexpr Color3 ccHUO{255, 0, 12};
constexpr Color3 ccTU{210, 159, 99};
// grades: bronze, diamond, supreme
constexpr Color3 ccQINGTONG{36, 187, 146};
constexpr Color3 ccZUANSHI{145, 252, 251};
constexpr Color3 ccZHIZUN{225, 133, 2};
// numbered palette
constexpr Color3 ccC_001{243, 238, 183};
constexpr Color3 ccC_002{254, 209, 0};
constexpr Color3 ccC_003{209, 209, 211};
constexpr Color3 ccC_004{244, 153, 12};
constexpr Color3 ccC_005{152, 147, 144};
constexpr Color3 ccC_006{246, 240, 4};
constexpr Color3 ccC_007{255, 29, 213};
constexpr Color3 ccC_008{51, 134, 212};
constexpr Color3 ccC_009{9, 248, 23};
constexpr Color3 ccC_010{255, 3, 0};
constexpr Color3 ccC_011{228, 56, 214};
constexpr Color3 ccC_012{185, 118, 39};
constexpr Color3 ccC_013{239, 191, 26};
constexpr Color3 ccC_020{103, 62, 51};
constexpr Color3 ccC_021{152, 68, 22};
constexpr Color3 ccC_022{255, 253, 80};
constexpr Color3 ccC_023{255, 138, 0};
constexpr Color3 ccC_024{152, 247, 243};
constexpr Color3 ccC_025{138, 231, 115};
// text
constexpr Color3 ccTBLUE{60, 115, 240};
constexpr Color3 ccTGREEN{61, 160, 22};
constexpr Color3 ccTYELLOW{213, 130, 13};
constexpr Color3 FONT_DEF_COLOR{85, 68, 68};
constexpr Color3 FONT_TITLE_COLOR{255, 198, 0};

// --- Fonts
constexpr const char* FONT_NAME = "Helvetica";
constexpr float FONT_DEF_SIZE = FSX(15);
constexpr float FONT_SM_SIZE = FSX(12);
constexpr float FONT_BIG_SIZE = FSX(20);
constexpr float FONT_SMM_SIZE = FSX(10);
constexpr float FONT_SMMM_SIZE = FSX(8);
constexpr float FONT_NINE_SIZE = FSX(9);
constexpr float FONT_SMMMM_SIZE = FSX(6);
constexpr float FONT_MOBILE_SIZE = FSX(12);

struct FontRecord {
    std::string name = FONT_NAME;
    float size = FONT_DEF_SIZE;
    Color3 color = ccBLACK;
    std::optional<Color3> strokeColor;
    bool isUnderLine = false;

    engine::TextStyle style() const;
};
FontRecord ccf(std::string name = FONT_NAME, float size = FONT_DEF_SIZE, Color3 color = ccBLACK,
               std::optional<Color3> strokeColor = {}, bool isUnderLine = false);

struct FontPresets {
    FontRecord Emoney;
    FontRecord Money;
    FontRecord Honor;
    FontRecord Prestige;
    FontRecord Title;
    FontRecord Common;
    FontRecord Link;
    FontRecord Link2;
    FontRecord Combo;
    FontRecord Note;
    FontRecord TabNor;
    FontRecord TabSel;
    FontRecord StatusTitle;
    FontRecord StatusValue;
    FontRecord FighterNum;
    FontRecord Fighter;
    FontRecord JifenT;
    FontRecord JifenV;
    FontRecord CampTitle;
    FontRecord CampValue;
    FontRecord Button;
    FontRecord DjsT;
    FontRecord DjsV;
    FontRecord Version;
    FontRecord Privilege;
    FontRecord FacebookShare;
};
extern const FontPresets m_Font;

// --- Makers and comparisons
std::string P(const std::string& name); // the full path of a resource
Ref<engine::Texture> IMAGE(const std::string& name);
constexpr Vec2 ccp(float x, float y) { return {x, y}; }
constexpr Vec2 PT(float x, float y) { return {x, y}; }
constexpr Size ccs(float w, float h) { return {w, h}; }
constexpr Size SZ(float w, float h) { return {w, h}; }
constexpr Rect ccr(float x, float y, float w, float h) { return {x, y, w, h}; }
constexpr Color3 RGB(uint8_t r, uint8_t g, uint8_t b) { return {r, g, b}; }
constexpr Color4 ARGB(uint8_t a, uint8_t r, uint8_t g, uint8_t b) { return {r, g, b, a}; }
engine::Align ccta(std::string_view code); // "r", "c", anything else is left

// --- Placement
void CenterBG(Node& node);                              // its scaled box in the middle of the window
void CenterToP(Node& node, float dx = 0, float dy = 0); // its unscaled box in the middle of its parent
Rect getGlobalRect(const Node& node);
void debugGlobalRect(Node& parent, const Node& node, Color3 color);
void addtoGlobalRect(Node& parent, Node& node, int z = 0); // to another parent, at the same place on the screen
Vec2 getScreenPosition(const Node& node);                  // sum of the positions of the node and all above it

// --- Scenes and effects
void commReplaceScene(Ref<engine::Scene> scene);
void commPopScene();
void popupScene();
void SlideInLPushScene(Ref<engine::Scene> scene); // comes in from the right; SlideInRPopScene() goes back
void SlideInLReplaceScene(Ref<engine::Scene> scene);
void SlideInRPopScene();
void commFadeOut(Node& node);
void commFadeIn(Node& node);
void pushBubble(Node& node);
void popBubble(Node& node, std::function<void()> then = {});
void delayAction(Node& node, double seconds, std::function<void()> fn);

// --- Log and files
inline bool isLogSilent() { return VerConfig::Auto_Update; }
void writeLog(const std::string& line);
template <typename... Values>
void CCLog(std::string_view fmt, const Values&... values) {
    if (!isLogSilent())
        writeLog(format(fmt, values...));
}
void LogFile(const std::string& name, const std::string& line);
bool isFileExist(const std::string& name);
int64_t VxGetLanguage(); // 0 simplified Chinese and any other, 1 traditional, 2 English

// --- Text, numbers and time
std::vector<std::string> Split(std::string_view text, std::string_view separator); // an empty text: one empty piece
bool IsillegalString(std::string_view text);                                       // not letters and digits alone
int compareFloat(double a, double b);
// Sorted by a field, equal ones in their order; descending is the reverse of that.
template <typename Record, typename Field>
std::vector<Record> dataSort(std::vector<Record> records, Field field, bool descending = false) {
    std::stable_sort(records.begin(), records.end(),
                     [&](const Record& a, const Record& b) { return std::invoke(field, a) < std::invoke(field, b); });
    if (descending)
        std::reverse(records.begin(), records.end());
    return records;
}

int64_t randomBetween(int64_t lowest, int64_t highest); // both included
void seedRandom(int64_t seed);

struct Time {
    int64_t hours = 0, minutes = 0, seconds = 0;
};
Time VxCalculateTime(int64_t seconds);
std::string formatTime(int64_t seconds, std::string_view fmt = "%02d:%02d:%02d");
std::tm currentTime();                                                           // on the device
std::string getOsDate(const std::string& fmt, std::optional<int64_t> time = {}); // on the device, strftime's format
std::string formatDate(const std::string& fmt, const std::tm& date);
bool isSameDay(const std::tm& a, const std::tm& b);
std::string eventTime(int64_t time); // "14:05" of today, else "03-27"
