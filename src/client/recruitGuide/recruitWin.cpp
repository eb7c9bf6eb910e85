#include "client/recruitGuide/recruitWin.h"

#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/staticData/commonData.h"
#include "client/backpack/jiuGuanLayer.h"
#include "client/email/emailScene.h"
#include "native/ZQDataList.h"
#include "native/ZQPopupLayer.h"

#include <algorithm>

namespace recruitWin {

namespace {

constexpr int64_t THRESHOLDS[] = {10,     100,    1000,   5000,   20000,  60000,  100000, 150000, 200000,
                                  260000, 330000, 400000, 480000, 560000, 640000, 700000, 720000, 800000};
constexpr Size PAGE{420, 130};
constexpr size_t HEADS_ON_PAGE = 3;

struct State {
    std::optional<size_t> step; // how many thresholds are passed; absent before the first news
    bool delayed = false;       // the popup waits for the city
} state;

Weak<Node> window;

const ForgetsPlayer forgets([] { state = {}; });

Ref<native::ZQDataList> createPages(int64_t threshold) {
    auto pages = native::ZQDataList::create(PAGE, PAGE, true);
    pages->setDirection(engine::ScrollDirection::Horizontal);
    Ref<native::ZQDataListItem> page;
    size_t count = 0;
    for (auto& [id, role] : commonData::getAllRoleInfo()) {
        if (role->shengWang != threshold)
            continue;
        size_t place = count++ % HEADS_ON_PAGE;
        if (place == 0) {
            page = native::ZQDataListItem::create();
            pages->addDataItem(page);
        }
        auto head = engine::Sprite::create("headIco/" + std::to_string(role->imageId) + ".png");
        head->setPosition(80 + 130 * static_cast<float>(place), PAGE.height / 2);
        page->addChild(head);
    }
    pages->reloadData();
    return pages;
}

void addArrow(Node& parent, native::ZQDataList& pages, Vec2 corner, int step) {
    auto arrow = LButton::create("ui/recruitGuide/directionArrow.png", {.flipX = step > 0});
    arrow->setPosition(corner);
    arrow->setTapHandler([&pages, step] { pages.trunPage(pages.getPageIndex() + step); });
    parent.addChild(arrow, 2);
}

} // namespace

void checkSWGrade(int64_t prestige) {
    auto passed = static_cast<size_t>(std::upper_bound(std::begin(THRESHOLDS), std::end(THRESHOLDS), prestige) -
                                      std::begin(THRESHOLDS));
    size_t before = state.step.value_or(passed);
    state.step = std::max(before, passed);
    if (passed <= before)
        return;
    if (engine::runningScene()->tag() != GEnum::EScene::eMainScene) {
        state.delayed = true;
        return;
    }
    DelayExec(
        [] {
            emailScene::closeScene();
            createScene(getCurGradeInfo());
        },
        1);
}

void createScene(int64_t threshold) {
    auto pages = createPages(threshold);
    if (pages->items().empty()) // nobody joins at this one
        return;
    if (window)
        window->removeFromParent();
    auto popup = native::ZQPopupLayer::create();
    auto background = engine::Sprite::create("ui/recruitGuide/bg.png");
    background->setScale(FS());
    background->setPosition(winSize.width / 2, winSize.height / 2);
    popup->addChild(background);
    float middle = background->width() / 2, height = background->height();
    auto add = [&](const std::string& file, float y) {
        auto sprite = engine::Sprite::create(file);
        sprite->setPosition(middle, y);
        background->addChild(sprite, 1);
    };
    add("guideIco/19.png", height);
    add("ui/recruitGuide/title.png", height - 66);
    auto info = engine::Label::create(format(text("Recruit_Guide_Info"), threshold), {.size = FONT_SMM_SIZE},
                                      {background->width() - 80, 0}, engine::Align::Center);
    info->setColor({222, 220, 181});
    info->setPosition(middle, height - 130);
    background->addChild(info, 1);

    pages->setPosition(middle - PAGE.width / 2, 180 - PAGE.height / 2);
    background->addChild(pages, 1);
    addArrow(*background, *pages, {50, 155}, -1);
    addArrow(*background, *pages, {background->width() - 80, 155}, 1);
    auto go = LButton::create("ui/common/advance_upSkin.png",
                              {.down = "ui/common/advance_downSkin.png", .caption = text("Recruit_Guide_TravelTo")});
    go->setPosition(middle - go->width() / 2, 28);
    go->setTapHandler([popup = popup.get()] {
        popup->removeFromParent();
        jiuGuanLayer::pushScene();
    });
    background->addChild(go, 1);
    engine::runningScene()->addChild(popup, 65535);
    popup->check();
    window = popup;
}

bool getDelayShow() { return state.delayed; }
void setDelayShow(bool delayed) { state.delayed = delayed; }
int64_t getCurGradeInfo() {
    size_t step = state.step.value_or(0);
    return step == 0 ? 0 : THRESHOLDS[step - 1];
}

} // namespace recruitWin
