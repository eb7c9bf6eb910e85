#include "client/offers/vip/areaNoticeScene.h"

#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "client/offers/vip/noticeWindow.h"
#include "native/ZQList.h"

namespace areaNoticeScene {

namespace {

constexpr const char* NO_NOTICE = "0"; // in place of a version
constexpr Size TEXT{FSX(295), FSY(250)};

struct Notice {
    std::string text, version = NO_NOTICE;
} received;
Weak<ModalWindow> shown;

// Some publishers write it into the downloaded configuration, without a version.
Notice current() {
    return storeIs({"WEX", "AMAZON_WEX", "DOV"}) ? Notice{GLOBAL_CONFIG.text("noticeStr"), " "} : received;
}

// Whatever markup it holds is shown as it stands.
Ref<Node> textOf(const Notice& notice) {
    auto words = engine::Label::create(noticeScene::parseHtmlTag(notice.text), {.size = FONT_SMM_SIZE}, {TEXT.width, 0},
                                       engine::Align::Left);
    words->setColor({95, 15, 9});
    auto list = native::ZQList::create(TEXT);
    list->addChild(words);
    list->showTop();
    return list;
}

} // namespace

void setNoticeInfo(const std::string& text, const std::string& version) { received = {text, version}; }

Ref<Node> createScene(engine::Scene& scene) {
    if (shown)
        shown->close();
    const Notice notice = current();
    auto window = noticeWindow();
    setLine(window->title(),
            notice.version == NO_NOTICE ? text("Notice_Label1") : format(text("Notice_TitleName"), notice.version),
            TEXT.width);
    const Size frame = window->panel().contentSize();
    window->panel().put(textOf(notice), {(frame.width - TEXT.width) / 2, (frame.height - TEXT.height) / 2 + 12});
    window->showIn(scene);
    shown = window;
    return window;
}

} // namespace areaNoticeScene
