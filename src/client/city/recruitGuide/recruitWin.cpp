#include "client/city/recruitGuide/recruitWin.h"

#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/staticData/commonData.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/mainui/inTurn.h"
#include "client/items/backpack/jiuGuanLayer.h"
#include "client/people/email/emailScene.h"
#include "native/ZQDataList.h"

#include <algorithm>

namespace recruitWin {

namespace {

constexpr int64_t THRESHOLDS[] = {10,     100,    1000,   5000,   20000,  60000,  100000, 150000, 200000,
                                  260000, 330000, 400000, 480000, 560000, 640000, 700000, 720000, 800000};
constexpr Size PAGE{420, 130};
constexpr size_t HEADS_ON_PAGE = 3;

std::optional<size_t> step; // how many thresholds are passed; absent before the first news

const ForgetsPlayer forgets([] { step = {}; });

Ref<native::ZQDataList> createPages(int64_t threshold) {
    auto pages = native::ZQDataList::create(PAGE, PAGE, true);
    pages->setDirection(engine::ScrollDirection::Horizontal);
    Ref<native::ZQDataListItem> page;
    size_t count = 0;
    for (auto& [id, role] : commonData::getAllRoleInfo()) {
        if (role->shengWang != threshold || playerInfo::getMainCharacter().contains(id)) // who is here already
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

class RecruitWindow : public ModalWindow {
  public:
    RecruitWindow(int64_t threshold, const Ref<native::ZQDataList>& pages)
        : ModalWindow({.frame = "ui/recruitGuide/bg.png", .size = {}, .closeImage = "", .scale = FS()})
        , pages_(pages) {
        float middle = panel().width() / 2, height = panel().height();
        panel().put(engine::Sprite::create("guideIco/19.png"), {middle, height}, {.z = 1});
        panel().put(engine::Sprite::create("ui/recruitGuide/title.png"), {middle, height - 66}, {.z = 1});
        auto info = engine::Label::create(format(text("Recruit_Guide_Info"), threshold), {.size = FONT_SMM_SIZE},
                                          {panel().width() - 80, 0}, engine::Align::Center);
        info->setColor({222, 220, 181});
        panel().put(info, {middle, height - 130}, {.z = 1});
        panel().put(pages_, {middle - PAGE.width / 2, 180 - PAGE.height / 2}, {.z = 1});
        addArrow({50, 155}, -1);
        addArrow({panel().width() - 80, 155}, 1);
        auto go = LButton::create("ui/common/advance_upSkin.png", {.down = "ui/common/advance_downSkin.png",
                                                                   .caption = text("Recruit_Guide_TravelTo")});
        go->setTapHandler([this] {
            close();
            jiuGuanLayer::pushScene();
        });
        panel().put(go, {middle - go->width() / 2, 28}, {.z = 1});
    }

  private:
    void addArrow(Vec2 corner, int step) {
        auto arrow = LButton::create("ui/recruitGuide/directionArrow.png", {.flipX = step > 0});
        arrow->setTapHandler([this, step] { pages_->trunPage(pages_->getPageIndex() + step); });
        panel().put(arrow, corner, {.z = 2});
    }

    Ref<native::ZQDataList> pages_;
};

} // namespace

void checkSWGrade(int64_t prestige) {
    auto passed = static_cast<size_t>(std::upper_bound(std::begin(THRESHOLDS), std::end(THRESHOLDS), prestige) -
                                      std::begin(THRESHOLDS));
    const size_t before = step.value_or(passed);
    step = std::max(before, passed);
    if (passed <= before)
        return;
    inTurn(Turn::Partners, [] { return createScene(THRESHOLDS[*step - 1]); });
    if (engine::runningScene() != MainScene::getScene()) // they wait for the city, and he may read on
        return;
    DelayExec(
        [threshold = THRESHOLDS[*step - 1]] {
            if (!createPages(threshold)->items().empty())
                emailScene::closeScene(); // they don't wait for his mails
        },
        1);
}

Ref<Node> createScene(int64_t threshold) {
    auto pages = createPages(threshold);
    if (pages->items().empty()) // nobody joins at this one
        return nullptr;
    return openWindow<RecruitWindow>(threshold, pages);
}

} // namespace recruitWin
