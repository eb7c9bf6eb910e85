#include "support/player.h"

#include "base/common/GlobalConfig.h"
#include "base/common/VerConfig.h"
#include "base/kit/forgetPlayer.h"
#include "client/Main.h"
#include "engine/app.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/label.h"
#include "engine/scene.h"
#include "engine/sprite.h"
#include "engine/textInput.h"

#include <chrono>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <thread>

using engine::Node;
using engine::Rect;
using engine::Vec2;

namespace {

constexpr double FRAME = 1.0 / 30;
constexpr double START_OF_TIME = 1'400'000'000; // a Tuesday in May
constexpr auto PATIENCE = std::chrono::seconds(3);
constexpr int FINGER = 0;

std::string ownFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "player-XXXXXX").string();
    if (!mkdtemp(name.data()))
        throw std::runtime_error("no folder for the player");
    return name + "/";
}

std::string textOf(const Node& node) {
    if (auto* label = dynamic_cast<const engine::Label*>(&node))
        return label->text();
    if (auto* label = dynamic_cast<const engine::BitmapLabel*>(&node))
        return label->text();
    return "";
}

std::string pictureOf(const Node& node) {
    engine::Frame frame;
    if (auto* sprite = dynamic_cast<const engine::Sprite*>(&node))
        frame = sprite->frame();
    else if (auto* slice = dynamic_cast<const engine::NineSlice*>(&node))
        frame = slice->frame();
    return frame ? engine::textures::nameOf(*frame.texture) : "";
}

// The shipped settings that name the local server's web pages, with another address in its place.
nlohmann::json addressesAt(const std::string& address) {
    constexpr std::string_view SHIPPED = "http://127.0.0.1:8825";
    nlohmann::json found = nlohmann::json::object();
    const auto settings = nlohmann::json::parse(std::ifstream("resources/settings.json"), nullptr, true, true);
    for (const auto& [name, value] : settings.items())
        if (value.is_string() && value.get<std::string>().starts_with(SHIPPED))
            found[name] = address + value.get<std::string>().substr(SHIPPED.size());
    return found;
}

Vec2 middleOf(const Rect& box) { return {box.x + box.width / 2, box.y + box.height / 2}; }

bool isFile(const std::string& path, const std::string& name) { return path == name || path.ends_with("/" + name); }

} // namespace

Target picture(std::string file) {
    Target target("");
    target.picture_ = std::move(file);
    return target;
}

Target Target::beside(const Target& other) const {
    Target one = *this;
    one.beside_ = std::make_shared<Target>(other);
    return one;
}

std::string Target::description() const {
    std::string what = !text_.empty() ? '"' + text_ + '"' : !picture_.empty() ? picture_ : node_ ? "a node" : "a point";
    return beside_ ? what + " beside " + beside_->description() : what;
}

Player::Player(const std::function<void()>& start)
    : folder_(ownFolder()) {
    engine::clock::setDeviceTime(START_OF_TIME);
    engine::clock::setZoneOffset(8LL * 3600);
    engine::files::setWritableRoot(folder_);
    if (start) {
        GLOBAL_CONFIG.set("serverIP", "127.0.0.1");
        GLOBAL_CONFIG.set("serverPort", server.port());
        VerConfig::Update_URL = updates.url();
        start();
        listenToErrors();
    } else {
        engine::files::write(folder_ + "cg.data", ""); // he has seen the opening
        openGame("{}");
    }
}

void Player::openGame(const std::string& settings) {
    nlohmann::json all = addressesAt(updates.url(""));
    all.update({{"serverPort", server.port()},
                {"CrossServerPort", cross.port()},
                {"autoUpdate", false},
                {"savedLoginKey", "the tests' own"}});
    all.update(nlohmann::json::parse(settings));
    engine::files::write(folder_ + "settings.json", all.dump());
    Main::start({.hidden = true,
                 .width = all.value("width", 1024),
                 .height = all.value("height", 768),
                 .writableRoot = folder_});
    listenToErrors();
}

void Player::restart(const std::string& settings) {
    Main::end();
    forgetPlayer(); // a new start knows nobody
    openGame(settings);
}

void Player::listenToErrors() {
    engine::setErrorHook([this](const std::string& message) {
        engine::logLine(message);
        errors_.push_back(message);
    });
}

// Whatever the build should have shipped: a mark stands in its place on the screen.
std::vector<std::string> Player::missingFiles() const {
    std::vector<std::string> missing;
    for (const char* name : {"log.txt.old", "log.txt"}) {
        std::ifstream log(folder_ + name);
        for (std::string line; std::getline(log, line);)
            for (const char* what : {"no picture ", "no sprite sheet ", "no animation ", "no font ", "no music "})
                if (line.starts_with(what))
                    missing.push_back(line);
    }
    return missing;
}

Player::~Player() {
    Main::end();
    for (const std::string& error : errors_)
        ADD_FAILURE() << "the client reported an error: " << error;
    for (const std::string& missing : missingFiles())
        ADD_FAILURE() << "the client found " << missing;
    std::error_code ignored;
    std::filesystem::remove_all(folder_, ignored);
}

void Player::frame(bool isSeen) {
    engine::runFrame(FRAME, isSeen);
    server.poll();
    cross.poll();
    updates.poll();
}

void Player::frames(int count) {
    for (int i = 0; i < count; ++i)
        frame(false);
}

void Player::pass(double seconds) { frames(static_cast<int>(std::lround(seconds / FRAME))); }

void Player::wait(double seconds) {
    constexpr int PATIENT = 60, ON_ITS_WAY = 5;
    const auto isDone = [this] { return !server.holdsBack() && !cross.holdsBack(); };
    pass(seconds);
    for (int i = 0; i < PATIENT && !isDone(); ++i) {
        comesTrue(isDone, 1);
        std::this_thread::sleep_for(std::chrono::milliseconds(ON_ITS_WAY));
        frames(ON_ITS_WAY);
    }
}

// Frames go faster than real time. Sockets and files don't, so the limit is reached on both clocks.
bool Player::comesTrue(const std::function<bool()>& condition, double seconds) {
    double lastFrame = engine::clock::frameTime() + seconds;
    auto lastMoment = std::chrono::steady_clock::now() + PATIENCE;
    while (!condition()) {
        if (engine::clock::frameTime() > lastFrame && std::chrono::steady_clock::now() > lastMoment)
            return false;
        frames(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}

// What belongs to an answer may come a little after it.
void Player::awaitCompany() {
    constexpr double A_LITTLE = 0.2;
    if (server.holdsBack() || cross.holdsBack())
        pass(A_LITTLE);
}

void Player::until(const std::function<bool()>& condition, double seconds, Here here) {
    if (!comesTrue(condition, seconds))
        fail("waited in vain", here, texts());
    awaitCompany();
}

void Player::until(const Target& target, double seconds, Here here) {
    untilSeen(target, seconds, here);
    awaitCompany();
}

void Player::untilSeen(const Target& target, double seconds, Here here) {
    if (!comesTrue([&] { return sees(target); }, seconds))
        fail("no " + target.description() + " to be seen", here, target.picture_.empty() ? texts() : pictures());
}

Node* Player::window() const {
    const auto seen = look();
    const auto top = std::find_if(seen.rbegin(), seen.rend(), [](const Sight& one) { return one.node->isModal(); });
    return top == seen.rend() ? engine::runningScene() : top->node;
}

std::vector<Player::Sight> Player::look() const {
    std::vector<Sight> seen;
    std::function<void(Node&, const Rect&)> visit = [&](Node& node, const Rect& window) {
        if (!node.isVisible())
            return;
        Rect box = node.boxOnScreen().cutTo(window);
        const Rect& inner = node.clips() ? box : window;
        auto child = node.children().begin();
        for (; child != node.children().end() && (*child)->z() < 0; ++child)
            visit(**child, inner);
        if (box.width > 0 && box.height > 0 && node.opacity() > 0)
            seen.push_back({&node, box});
        for (; child != node.children().end(); ++child)
            visit(**child, inner);
    };
    if (auto* scene = engine::runningScene())
        visit(*scene, {0, 0, engine::screenSize().width, engine::screenSize().height});
    const auto window = std::find_if(seen.rbegin(), seen.rend(), [](const Sight& one) { return one.node->isModal(); });
    std::for_each(window, seen.rend(), [](Sight& one) { one.isBeneath = true; });
    return seen;
}

// A whole text goes before one that only contains it.
std::vector<Player::Sight> Player::look(const Target& target) const {
    std::vector<Sight> parts, whole;
    for (const Sight& sight : look()) {
        if (!target.picture_.empty() ? isFile(pictureOf(*sight.node), target.picture_)
            : target.node_           ? sight.node == target.node_
                                     : !target.text_.empty() && textOf(*sight.node) == target.text_)
            whole.push_back(sight);
        else if (!target.text_.empty() && textOf(*sight.node).find(target.text_) != std::string::npos)
            parts.push_back(sight);
    }
    auto& found = whole.empty() ? parts : whole;
    if (!target.beside_ || found.empty())
        return found;
    auto others = look(*target.beside_);
    if (std::ranges::any_of(found, [](const Sight& one) { return !one.isBeneath; }))
        std::erase_if(found, [](const Sight& one) { return one.isBeneath; });
    if (others.empty())
        return {};
    auto distance = [to = middleOf(others.back().box)](const Sight& sight) {
        Vec2 way = middleOf(sight.box) - to;
        return std::hypot(way.x, way.y);
    };
    return {*std::min_element(found.begin(), found.end(),
                              [&](const Sight& a, const Sight& b) { return distance(a) < distance(b); })};
}

Node* Player::find(const Target& target) const {
    auto seen = look(target);
    return seen.empty() ? nullptr : seen.back().node;
}

bool Player::sees(const Target& target) const { return find(target) != nullptr; }

std::vector<std::string> Player::texts() const {
    std::vector<std::string> texts;
    for (const Sight& sight : look())
        if (std::string text = textOf(*sight.node); !text.empty())
            texts.push_back(text);
    return texts;
}

std::vector<std::string> Player::pictures() const {
    std::vector<std::string> files;
    for (const Sight& sight : look())
        if (std::string file = pictureOf(*sight.node); !file.empty())
            files.push_back(file.substr(file.rfind('/', file.rfind('/') - 1) + 1));
    return files;
}

void Player::save(const std::string& name) {
    frame(true);
    std::filesystem::create_directories("build/screens");
    if (!engine::saveScreen("build/screens/" + name + ".png"))
        throw std::runtime_error("no picture of the screen");
}

Vec2 Player::placeOf(const Target& target, Here here) {
    if (!target.node_ && target.text_.empty() && target.picture_.empty())
        return target.point_;
    untilSeen(target, 10, here);
    frames(1); // what has come in the middle of a frame takes taps once it has been drawn
    untilSeen(target, 10, here);
    return middleOf(look(target).back().box);
}

void Player::tap(const Target& target, Here here) { hold(target, FRAME, here); }

void Player::tapQuickly(const Target& target, int times, Here here) {
    Vec2 point = placeOf(target, here);
    for (int i = 0; i < times; ++i) {
        engine::touches::began(FINGER, point);
        engine::touches::ended(FINGER, point);
    }
    frames(1);
}

void Player::doubleTap(const Target& target, Here here) {
    const Vec2 point = placeOf(target, here);
    tapQuickly(point, 1);
    pass(0.15); // also while a slow answer is on its way
    tapQuickly(point, 1);
    wait(1);
}

// Where a window or a scene has come or gone since his last tap in the same place he looks before he taps again.
void Player::hold(const Target& target, double seconds, Here here) {
    constexpr double LOOK = 0.35;
    constexpr float NEAR = 40;
    Vec2 point = placeOf(target, here);
    const Vec2 way = point - lastTap_.point;
    if (lastTap_.window.get() != window() && std::hypot(way.x, way.y) < 2 * NEAR)
        pass(LOOK);
    lastTap_ = {.point = point, .window = window()};
    engine::touches::began(FINGER, point);
    pass(seconds);
    engine::touches::ended(FINGER, point);
    frames(1);
}

void Player::glide(Vec2 from, Vec2 to, int steps) {
    engine::touches::began(FINGER, from);
    for (int i = 1; i <= steps; ++i) {
        frames(1);
        engine::touches::moved(FINGER, from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
    }
}

void Player::drag(const Target& from, const Target& to, double seconds, Here here) {
    Vec2 end = placeOf(to, here);
    glide(placeOf(from, here), end, static_cast<int>(seconds / FRAME));
    pass(0.2); // a finger that rests throws nothing
    engine::touches::ended(FINGER, end);
    frames(1);
}

void Player::swipe(const Target& from, Vec2 by, Here here) {
    Vec2 start = placeOf(from, here);
    glide(start, start + by, 4);
    engine::touches::ended(FINGER, start + by);
    frames(1);
}

void Player::lift(const Target& what, Here here) {
    engine::touches::began(FINGER, finger_ = placeOf(what, here));
    wait(0.3);
}

void Player::drop(const Target& place, Here here) {
    constexpr int STEPS = 6;
    Vec2 end = placeOf(place, here), way = end - finger_;
    for (int i = 1; i <= STEPS; ++i) {
        engine::touches::moved(FINGER, finger_ + way * (static_cast<float>(i) / STEPS));
        frames(1);
    }
    engine::touches::ended(FINGER, end);
    frames(1);
}

void Player::type(const std::string& text, Here here) {
    if (!engine::textInput::isOpen())
        fail("no field to type \"" + text + "\" into", here, texts());
    engine::textInput::typed(text);
    frames(1);
}

void Player::erase(int characters) {
    for (int i = 0; i < characters; ++i)
        engine::textInput::pressed(engine::textInput::Key::Backspace);
    frames(1);
}

std::vector<std::string> Player::takeErrors() { return std::exchange(errors_, {}); }

void Player::fail(const std::string& what, Here here, const std::vector<std::string>& seen) const {
    std::string message = fmt::format("{}:{}: {}. On the screen:", here.file_name(), here.line(), what);
    for (const std::string& one : seen)
        message += "\n  " + one;
    throw std::runtime_error(message);
}
