#include "client/guilds/guild/guildList.h"

#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/spend.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/applyButton.h"
#include "client/guilds/guild/guildScene.h"
#include "client/guilds/guild/guildSearch.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"

using GuildDataRequestHandler::PER_PAGE;

namespace {

constexpr Size VIEW{938, 425}, ROW{VIEW.width, VIEW.height / PER_PAGE - 5};
constexpr Vec2 LIST{10, 84};
constexpr float HEADER_Y = 532, BUTTONS_Y = 16;
constexpr float LOOKUP = 730, APPLY = 780;

struct Column {
    const char* caption;
    float middle, width;
};
constexpr Column COLUMNS[] = {{"MyClan_rank", 50, 80},
                              {"MyClan_clan", 200, 210},
                              {"MyClan_leader", 410, 190},
                              {"MyClan_level", 555, 80},
                              {"MyClan_num", 640, 80}};

Ref<engine::MenuItem> createLink(const std::string& caption) {
    auto label = engine::Label::create(caption, {.size = FONT_SMM_SIZE, .underline = true});
    label->setColor(ccSKYBLUE);
    auto link = engine::MenuItem::ofLabel(label);
    link->setTouchGrowth({16, 20});
    return link;
}

} // namespace

// --- The window

guildDlg::guildDlg()
    : GuildWindow(tabs(this))
    , isMembers_(playerGuildInfo::hasGuild()) {
    panel().put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, CONTENT), {0, 0},
                {.anchor = {{0, 0}}});
    for (const Ref<Node>& tab : {listTab_, foundationTab_})
        panel().addChild(tab);
    addList();
    addFoundation();
    showTab(listTab_);
    if (isMembers_)
        selectTab(1);
    askWhile(*this, [this] {
        GuildDataRequestHandler::requestGuildList(1); // it also tells where the player has applied
        if (guildList_)
            onListPageTurn(guildList_->getPageIndex()); // it may have been asked for just before the line broke
    });
}

bool guildDlg::fitsPlayer() const { return isMembers_ == playerGuildInfo::hasGuild(); }

std::vector<TabRow::Tab> guildDlg::tabs(guildDlg* window) {
    if (playerGuildInfo::hasGuild())
        return {{text("GuildTab_own"), guildScene::askForMyGuild}, {text("GuildTab_others"), guildScene::stayWithList}};
    return {{text("GuildTab_list"), [window] { window->showTab(window->listTab_); }},
            {text("GuildTab_create"), [window] { window->showTab(window->foundationTab_); }}};
}

void guildDlg::showTab(const Ref<Node>& shown) {
    for (const Ref<Node>& tab : {listTab_, foundationTab_})
        tab->setVisible(tab == shown);
}

// --- The list

void guildDlg::addList() {
    for (const Column& column : COLUMNS)
        putLine(*listTab_, text(column.caption), {LIST.x + column.middle, HEADER_Y}, column.width, FONT_SM_SIZE,
                ccLYELLOW);
    search_ = LButton::create("ui/common/invite_upSkin.png", {.caption = text("Myclan_SearchAndSaiXuan")});
    search_->setTapHandler([this] { searchAndSaiXuanFunc(); });
    listTab_->put(search_, {CONTENT.width - search_->width() - 20, BUTTONS_Y});
}

void guildDlg::searchAndSaiXuanFunc() {
    if (!showsFound_) {
        guildSearch::createWindow(*this);
        return;
    }
    updateSearchBtn(false);
    restAfterTap(*search_);
    updateGuildList();
    GuildDataRequestHandler::requestGuildList(1);
}

void guildDlg::updateSearchBtn(bool isFound) {
    showsFound_ = isFound;
    search_->setString(text(isFound ? "Common_cancel" : "Myclan_SearchAndSaiXuan"));
}

void guildDlg::updateGuildList() {
    if (guildList_)
        guildList_->removeFromParent();
    guildList_ = nullptr;
}

void guildDlg::showPage(const GuildPage& page) {
    if (!showsFound_)
        fillPage(page);
}

void guildDlg::showFound(const GuildPage& page) {
    const bool isNew = page.first == 0;
    if (isNew) {
        updateSearchBtn(true);
        updateGuildList();
    }
    if (showsFound_)
        fillPage(page);
}

void guildDlg::fillPage(const GuildPage& page) {
    const bool isFirst = !guildList_;
    if (isFirst && page.first != 0) // it is asked for again when the player turns to it
        return;
    if (isFirst) {
        guildList_ = native::ZQDataList::create(VIEW, VIEW, true);
        guildList_->addDataItem(native::ZQDataListItem::create());
        pageCount_ = (page.total + PER_PAGE - 1) / PER_PAGE;
    }
    const auto number = static_cast<size_t>(page.first / PER_PAGE);
    if (number >= guildList_->items().size() || !guildList_->items()[number]->children().empty())
        return;
    Node& item = *guildList_->items()[number];
    for (size_t i = 0; i < page.rows.size(); ++i)
        item.put(createRow(page.rows[i], page.first + static_cast<int64_t>(i) + 1),
                 {0, VIEW.height - static_cast<float>(i + 1) * VIEW.height / PER_PAGE}, {.anchor = {{0, 0}}});
    if (!isFirst)
        return;
    guildList_->addEventPageLoad([this](int shown) { onListPageTurn(shown); });
    guildList_->reloadData();
    listTab_->put(guildList_, LIST, {.anchor = {{0, 0}}});
}

// There is always one page more than the player has seen, to turn to.
void guildDlg::onListPageTurn(int64_t page) {
    if (page == std::ssize(guildList_->items()) && page < pageCount_)
        guildList_->addDataItem(native::ZQDataListItem::create());
    if (!guildList_->items()[page - 1]->children().empty())
        return;
    if (showsFound_)
        GuildDataRequestHandler::requestSearchListGuild(page);
    else
        GuildDataRequestHandler::requestGuildList(page);
}

Ref<Node> guildDlg::createRow(const GuildRow& guild, int64_t place) const {
    auto row = engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, ROW);
    const std::string words[] = {std::to_string(place), guild.name, guild.name2, std::to_string(guild.lv),
                                 format("%d/%d", guild.amount, guildMemberLimit(guild.lv))};
    for (size_t column = 0; column < std::size(COLUMNS); ++column)
        putLine(*row, words[column], {COLUMNS[column].middle, ROW.height / 2}, COLUMNS[column].width);

    auto link = createLink(text("MyClan_lookup"));
    link->onTap([guild] { guildScene::lookupGuild(guild); });
    row->put(link, {LOOKUP, ROW.height / 2});
    if (!playerGuildInfo::hasGuild()) {
        auto apply = createApplyButton(guild.id, WhenFull::IsDead);
        row->put(apply, {APPLY, (ROW.height - apply->height()) / 2});
    }
    return row;
}

// --- A guild of one's own

void guildDlg::addFoundation() {
    constexpr Size FIELD{420, 56}, WORDS{620, 0};
    constexpr int NAME_LENGTH = 12;
    constexpr float MIDDLE = CONTENT.width / 2, GAP = 30;
    auto hint = engine::Label::create(text("MyClan_nullInputAlert"), {.size = FONT_SM_SIZE});
    hint->setColor(ccLYELLOW);
    foundationTab_->put(hint, {MIDDLE, 410});
    name_ = engine::EditBox::create(FIELD, "ui/common/textInput_background.png");
    name_->setMaxLength(NAME_LENGTH);
    foundationTab_->put(name_, {MIDDLE, 350});
    const std::string intro = format(text("MyClan_creatClanIntro"), std::to_string(FOUNDATION_PRICE));
    foundationTab_->put(engine::Label::create(intro, {.size = FONT_SMM_SIZE}, WORDS, engine::Align::Center),
                        {MIDDLE, 270});

    auto create = LButton::create("ui/common/invite_upSkin.png", {.caption = text("MyClan_creatClan")});
    create->setTapHandler([this] { createGuild(); });
    foundationTab_->put(create, {MIDDLE - create->width() - GAP / 2, 160});
    auto cancel = LButton::create("ui/common/invite_upSkin.png", {.caption = text("Common_cancel")});
    cancel->setTapHandler([this] { name_->setText(""); });
    foundationTab_->put(cancel, {MIDDLE + GAP / 2, 160});
}

void guildDlg::createGuild() {
    if (!canPay(Purse::Gold, FOUNDATION_PRICE))
        return;
    const std::string name = name_->name();
    if (name.empty())
        showMessage(text("MyClan_nullInputAlert"));
    else
        askServer(NetPacketID::PID_GUILD_2201, [&] { GuildDataRequestHandler::requestCreateGuild(name); });
}
