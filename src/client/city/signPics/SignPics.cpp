#include "client/city/signPics/SignPics.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/kit/putLine.h"
#include "base/kit/tabRow.h"
#include "base/lib/ControlHelper.h"
#include "client/city/signPics/HubWindow.h"
#include "native/ZQDataList.h"

namespace SignPics {

namespace {

constexpr size_t ROWS = 10, ROWS_IN_VIEW = 5;
constexpr float ROW = 122, HEAD = 130, MARGIN = 24; // on the background's picture

struct Activity {
    int64_t icon;
    std::string title, description, button;
};
std::vector<Activity> activities() {
    const std::string &job = text("SignPicsDes_job"), &friends = text("SignPicsTitle_friend"),
                      &seek = text("SignPicsBtn_seek");
    return {{2, text("SignPicsTitle_duel"), text("SignPicsDes_duel"), text("SignPicsBtn_enter")},
            {8, text("SignPicsTitle_job"), job, text("SignPicsBtn_check")},
            {4, text("SignPicsTitle_champion"), text("SignPicsDes_hero"), text("SignPicsBtn_dare")},
            {1, friends, job, seek},
            {2, friends, job, seek}};
}

void addActivity(Node& row, const Activity& activity) {
    const float middle = row.height() / 2, scale = FS(), words = FS(130);
    auto icon = engine::Sprite::create(format("ui/SignPics/n/icon%d_disabledSkin.png", activity.icon));
    icon->setScale(scale);
    row.put(icon, {FS(70), middle});
    auto button = LButton::create("ui/common/smallBtn_upSkin.png",
                                  {.down = "ui/common/smallBtn_downSkin.png", .caption = activity.button});
    button->setScale(scale);
    row.put(button, {row.width() - FS(90), middle}, {.anchor = {{0.5F, 0.5F}}});
    const float width = row.width() - FS(300);
    putLine(row, activity.title, {words, middle + FS(18)}, width, FS(FONT_SM_SIZE), ccYELLOW, {0, 0.5F});
    putLine(row, activity.description, {words, middle - FS(18)}, width, FS(FONT_SMM_SIZE), ccWHITE, {0, 0.5F});
}

void fill(native::ZQDataList& list, Size cell) {
    const auto known = activities();
    for (size_t i = 0; i < ROWS; ++i) {
        auto row = Node::create();
        row->setContentSize(cell);
        addRowGround(*row, i, {cell.width, cell.height - 4});
        if (i < known.size())
            addActivity(*row, known[i]);
        list.addDataItem(row);
    }
    list.reloadData();
}

} // namespace

Ref<engine::Scene> init() {
    auto scene = engine::Scene::create();
    auto background = engine::Sprite::create("ui/SignPics/bg.png");
    const float scaleX = winSize.width / background->width(), scaleY = winSize.height / background->height();
    const float top = background->height();
    background->setScaleX(scaleX);
    background->setScaleY(scaleY);
    scene->put(background, {0, 0}, {.anchor = {{0, 0}}});

    auto close = ControlHelper::createCloseButton();
    close->setScale(FS());
    close->setTapHandler(popScene);
    scene->put(close, {winSize.width, winSize.height}, {.anchor = {{1, 1}}});
    auto title = engine::Sprite::create("ui/common/title.png");
    putLine(*title, text("SignPics_title"), {title->width() / 2, title->height() / 2}, title->width() - 60,
            FONT_SM_SIZE, ccLYELLOW);
    title->setScale(FS());
    scene->put(title, {winSize.width / 2, (top - 36) * scaleY});

    const Size cell{(background->width() - 2 * MARGIN) * scaleX, ROW * scaleY};
    auto list = native::ZQDataList::create({cell.width, cell.height * ROWS_IN_VIEW}, cell, true);
    list->setVerticalFillOrder(true);
    fill(*list, cell);
    scene->put(list, {MARGIN * scaleX, (top - HEAD - ROW * ROWS_IN_VIEW) * scaleY});

    auto refill = [list = list.get(), cell] {
        list->removeAll();
        fill(*list, cell);
    };
    auto tabs = TabRow::create(
        {{text("SignPicsTab_world"), refill},
         {text("signPicsTab_guild"), refill},
         {text("SignPicsTab_task"), [list = list.get()] { list->removeAll(); }}},
        {.up = "common/tongyong_1020.png", .chosen = "common/tongyong_1023.png", .color = ccWHITE, .gap = 0});
    tabs->setScale(FS());
    tabs->mark(0);
    scene->put(tabs, {MARGIN * scaleX, (top - HEAD) * scaleY});
    return scene;
}

void initAndPush() { engine::pushScene(init()); }
void popScene() { commPopScene(); }

} // namespace SignPics
