#include "base/kit/drama.h"

#include "base/common/playerInfo.h"
#include "base/staticData/commonData.h"
#include "native/Utils.h"

#include <sstream>

std::vector<double> DramaStep::numbers(const std::string& list) {
    std::vector<double> all;
    std::istringstream parts(list);
    for (std::string part; std::getline(parts, part, ',');)
        all.push_back(FormatValue(part).number());
    return all;
}

std::vector<DramaStep> readDrama(int64_t id) {
    std::vector<DramaStep> steps;
    native::XmlElement root = native::Utils::crateXML("drama/" + std::to_string(id) + ".xml");
    if (!root)
        return steps;
    for (auto element = root.FirstChildElement(); element; element = element.NextSiblingElement()) {
        auto word = [&](const char* name) { return element.Attribute(name).value_or(""); };
        auto number = [&](const char* name) { return FormatValue(word(name)).whole(); };
        steps.push_back({word("type"), word("msg"), word("name"), word("target"), word("x"), word("y"), number("dir"),
                         number("skillid"), number("hp"), number("speed"), number("t1")});
    }
    return steps;
}

namespace {

struct Speaker {
    std::string name;
    int64_t imageId = 0;
};

std::optional<Speaker> speakerOf(int64_t actor) {
    if (actor == 0)
        return Speaker{playerInfo::getNick(), commonData::getRoleImageID(playerInfo::getPlayerTempID())};
    auto figure = commonData::getAnimateTempInfo(actor);
    return figure ? std::optional(Speaker{figure->name, figure->imageId}) : std::nullopt;
}

} // namespace

std::string withName(std::string text, const std::string& name) {
    constexpr std::string_view NICK = "%nickname%";
    for (size_t at = 0; (at = text.find(NICK, at)) != std::string::npos; at += name.size())
        text.replace(at, NICK.size(), name);
    return text;
}

Ref<SpeechPanel> SpeechPanel::create() {
    auto panel = engine::make<SpeechPanel>();
    panel->setContentSize(DEFAULT_Map_W, DEFAULT_Map_H);
    panel->setScale(FS());
    panel->setVisible(false);
    return panel;
}

bool SpeechPanel::speak(int64_t actor, const std::string& text, bool isLeft) {
    auto speaker = speakerOf(actor);
    if (!speaker)
        return false;
    constexpr float PORTRAIT = 120, TEXT_WIDTH = FSX(350), TEXT_X = 225, NAME_Y = 172, TEXT_TOP = 150;
    removeAllChildren();
    setX(isLeft ? 0 : winSize.width - width() * scale());

    auto back = engine::Sprite::create("ui/drama/dramaItemLeftBG_background.png");
    back->setFlippedX(!isLeft);
    put(back, {0, 0}, {.anchor = {{0, 0}}});
    auto portrait = engine::Sprite::create("dialogIco/" + std::to_string(speaker->imageId) + ".png");
    portrait->setFlippedX(!isLeft);
    portrait->setScale(1.25F);
    put(portrait, {isLeft ? PORTRAIT : width() - PORTRAIT, 0}, {.anchor = {{0.5F, 0}}});

    float x = isLeft ? TEXT_X : width() - TEXT_X - TEXT_WIDTH;
    put(engine::Label::create(speaker->name, {.size = FSX(11)}), {x, NAME_Y}, {.anchor = {{0, 0.5F}}})
        .setColor(ccLYELLOW);
    put(engine::Label::create(withName(text, playerInfo::getNick()), {.size = FSX(11)}, {TEXT_WIDTH, 0},
                              engine::Align::Left),
        {x, TEXT_TOP}, {.anchor = {{0, 1}}});
    put(engine::Sprite::create("ui/drama/dramaItemArrow_background.png"), {x + TEXT_WIDTH / 2, 20});
    setVisible(true);
    return true;
}
