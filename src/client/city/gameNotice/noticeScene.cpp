#include "client/city/gameNotice/noticeScene.h"

#include "base/common/GameString.h"
#include "base/lib/Common.h"
#include "base/net/request.h"
#include "client/city/gameNotice/packetIds.h"
#include "client/offers/vip/noticeWindow.h"

namespace noticeScene {

namespace {

struct Look {
    float width;
    float least; // its height; a long text makes it higher
    Color3 color;
    double seconds;
};
constexpr Look INSTANT{516, 90, {175, 155, 31}, 5}, ROLLING{505, 0, ccRED, 8};
constexpr Color4 GROUND{20, 10, 5, 205}; // they lie over people and their names

class Strip : public Node {
  public:
    Strip(const std::string& notice, const Look& look);
};

Strip::Strip(const std::string& notice, const Look& look) {
    constexpr float MARGIN = 5, MOST = 300; // whatever was written, the screen stays in use
    const float width = look.width * FSS() / FS();
    auto words =
        engine::Label::create(text("System_Notice") + parseHtmlTag(notice), {.size = FSX(12), .outline = ccBLACK},
                              {width - 2 * MARGIN, 0}, engine::Align::Left);
    words->setColor(look.color);
    setContentSize(width, std::clamp(words->height() + 2 * MARGIN, look.least, MOST));
    setClips(true);
    put(engine::ColorLayer::create(GROUND, contentSize()), {0, 0});
    put(words, {MARGIN, height() - MARGIN}, {.anchor = {{0, 1}}});
    setScale(FS());
    delay(look.seconds, [this] { removeFromParent(); });
}

void show(const std::string& notice, const Look& look) {
    engine::Scene* scene = engine::runningScene();
    if (!scene)
        return;
    const auto children = scene->children();
    for (const auto& child : children)
        if (dynamic_cast<Strip*>(child.get()))
            child->removeFromParent();
    scene->put(engine::make<Strip>(notice, look), {10 * FSS(), 120 * FSS()}, {.anchor = {{0, 0}}});
}

} // namespace

void setImmediatelyInfo(const std::string& text) {
    if (!getOpenNoticeStatus())
        show(text, INSTANT);
}

void getRollNotice(const std::string& text) { show(text, ROLLING); }

void sendNoticeVersionPack(const std::string& version) { sendRequest(NetPacketID::mNoticeExplain, str(version)); }

} // namespace noticeScene
