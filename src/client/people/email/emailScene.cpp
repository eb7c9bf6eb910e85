#include "client/people/email/emailScene.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "client/items/model/packData.h"
#include "client/journeys/fightDemo/FightDemoPlayer.h"
#include "client/people/email/EmailRequestHandler.h"
#include "client/people/email/emailPaper.h"
#include "client/people/email/packetIds.h"

#include <algorithm>

using namespace NetPacketID;
using namespace EmailRequestHandler;
using namespace emailData;

namespace {

constexpr Size LIST{372, 478}, PAPER{562, 478}, ROW{360, 76};
constexpr Vec2 LIST_PLACE{22, 88}, PAPER_PLACE{406, 88};
constexpr float MIDDLE = 496, FOOT = 24;

enum Result : int64_t { DONE = 1, NOTHING_ATTACHED = 10, SOME_LEFT = 11 }; // of Email_ResultCode

class MailWindow : public ModalWindow {
  public:
    MailWindow();

    void showPage(int64_t page, std::vector<EmailHeader> headers, int64_t opens = 0); // its first mail, or this one
    void noMail();
    void updatePageLabel();

  private:
    void addButtons();
    void readAnswers();
    Ref<Node> createRow(size_t index);

    // Asks the server; the answer is for this window, if it is still there.
    void ask(int64_t answerId, const std::function<void()>& send, std::function<void(BuffPacket&)> read);
    void askForPage(int64_t page, int64_t mails, int64_t opens = 0);

    void clickEmail(size_t index);
    void read(size_t index, bool isToDelete = false);
    void receiveMail(BuffPacket& packet);
    void updateRightContent();

    void deleteEmail(size_t index);
    void deleteOpenMail();
    void deleteSure(int64_t id);
    void deleteAllEmail();

    void getAttachment();
    void getAllAttachments();

    struct Row {
        EmailHeader header;
        Ref<engine::MenuItem> ground;
        Ref<engine::Sprite> seal;
    };
    std::vector<Row> rows_;
    int64_t page_ = 1;
    size_t selected_ = 0;
    bool isToDelete_ = false; // the selected mail, once it has been read
    bool isTakingAll_ = false;
    std::optional<Email> open_; // the selected mail, none before the server has sent it

    Ref<Node> centre_ = Node::create(), list_ = Node::create(), paper_ = Node::create();
    engine::Label* pageLabel_ = nullptr;
};

Weak<MailWindow> window;

std::string pictureOfSeal(int64_t isRead) { return "ui/email/read" + std::to_string(isRead) + ".png"; }

MailWindow::MailWindow()
    : ModalWindow({.title = text("Email_title"), .frame = "ui/common/bg2.png", .size = {}}) {
    panel().put(centre_, {0, 0});
    auto ground = [&](Vec2 place, Size size) {
        centre_->put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, size), place,
                     {.anchor = {{0, 0}}});
    };
    ground(LIST_PLACE, LIST);
    ground(PAPER_PLACE, PAPER);
    centre_->put(list_, LIST_PLACE);
    centre_->put(paper_, PAPER_PLACE);
    addButtons();
    readAnswers();
}

void MailWindow::addButtons() {
    auto button = [&](const std::string& caption, float x, std::function<void()> act) {
        auto created = LButton::create("ui/common/common_upSkin.png",
                                       {.down = "ui/common/common_downSkin.png", .caption = caption});
        created->setTapHandler(std::move(act));
        centre_->put(created, {x, FOOT});
        return created->width();
    };
    button(text("Email_allDelete"), LIST_PLACE.x, [this] { deleteAllEmail(); });
    constexpr float RIGHT = PAPER_PLACE.x + PAPER.width, BUTTON = 150;
    button(text("Email_OneKeyLingqu"), RIGHT - BUTTON, [this] { getAllAttachments(); });

    constexpr float TO_ARROW = 96;
    for (int64_t step : {-1, 1}) {
        auto arrow = LButton::create("ui/common/arrow.png", {.flipX = step > 0});
        arrow->setTapHandler([this, step] {
            const int64_t page = page_ + step, mails = getSummaryData().count;
            if (page >= 1 && page <= pagesFor(mails))
                askForPage(page, mails);
        });
        centre_->put(arrow, {MIDDLE + TO_ARROW * static_cast<float>(step) - arrow->width() / 2, FOOT + 3});
    }
    pageLabel_ = &putLine(*centre_, "", {MIDDLE, FOOT + 25}, 110, FONT_SM_SIZE);
}

void MailWindow::readAnswers() {
    readWhileShown(*this, kReadEmailID, [this](BuffPacket& packet) { receiveMail(packet); });
    readWhile(*this, kDeleteEnclosureID, [this](BuffPacket& packet) {
        const int64_t id = packet.ReadUInt32(), enclosure = packet.ReadUInt8();
        if (!open_ || open_->id != id)
            return;
        std::erase_if(open_->infoTab, [&](const Enclosure& one) { return one.enclosureId == enclosure; });
        updateRightContent();
    });
    readWhile(*this, kEmailOneKeyLingQuID, [this](BuffPacket& packet) {
        const int64_t result = packet.ReadUInt8();
        if (std::exchange(isTakingAll_, false))
            clearProgressAnimation();
        showMessage(result == DONE               ? text("AWARD_RECEIVE_SUCCESS")
                    : result == NOTHING_ATTACHED ? text("Email_NoFuJian")
                                                 : text("Email_CheckPack"));
        if (result == DONE)
            askForPage(page_, page_ * MAILS_ON_PAGE);
        else
            updateRightContent(); // some of it may be gone
    });
    askAgainWhile(*this, [this] {
        isTakingAll_ = false; // its spinner has gone with the connection
        if (!rows_.empty())
            askForPage(page_, page_ * MAILS_ON_PAGE, rows_[selected_].header.id);
    });
    onClean([this] {
        if (isTakingAll_)
            clearProgressAnimation();
    });
}

void MailWindow::ask(int64_t answerId, const std::function<void()>& send, std::function<void(BuffPacket&)> read) {
    askServer(*this, answerId, send, std::move(read));
}

// --- The list

void MailWindow::askForPage(int64_t page, int64_t mails, int64_t opens) {
    const int64_t first = (page - 1) * MAILS_ON_PAGE;
    const int64_t last = std::max(first, std::min(first + MAILS_ON_PAGE, mails) - 1);
    ask(
        kEmailListID, [first, last] { SendEmailListPacket(first, last); },
        [this, page, opens](BuffPacket& packet) { showPage(page, receiveEmailList(packet), opens); });
}

void MailWindow::showPage(int64_t page, std::vector<EmailHeader> headers, int64_t opens) {
    if (page == 1 && headers.empty())
        return noMail();
    page_ = page;
    updatePageLabel();
    list_->removeAllChildren();
    rows_.clear();
    open_.reset();
    updateRightContent();
    headers.resize(std::min<size_t>(headers.size(), MAILS_ON_PAGE));
    for (size_t i = 0; i < headers.size(); ++i) {
        rows_.push_back({.header = std::move(headers[i])});
        list_->put(createRow(i),
                   {(LIST.width - ROW.width) / 2, LIST.height - 6 - (ROW.height + 2) * static_cast<float>(i + 1)});
    }
    auto chosen = std::ranges::find(rows_, opens, [](const Row& row) { return row.header.id; });
    if (!rows_.empty())
        read(chosen == rows_.end() ? 0 : static_cast<size_t>(chosen - rows_.begin()));
}

Ref<Node> MailWindow::createRow(size_t index) {
    constexpr float LEFT = 30, TITLE = 56, TITLE_ROOM = 204;
    Row& row = rows_[index];
    auto face = [](const char* picture) { return engine::NineSlice::create(picture, {10, 10, 100, 23}, ROW); };
    row.ground = engine::MenuItem::create(face("ui/common/sudoku7.png"), face("ui/common/sudoku7_selected.png"));
    row.ground->setAnchor(0, 0);
    row.ground->onTap([this, index] { clickEmail(index); });
    row.seal = engine::Sprite::create(pictureOfSeal(row.header.isRead != 0));
    row.ground->put(row.seal, {LEFT, ROW.height / 2}, {.z = 1});
    putLine(*row.ground, truncateStr(row.header.title), {TITLE, ROW.height / 2}, TITLE_ROOM, FONT_SMM_SIZE, ccWHITE,
            {0, 0.5F})
        .setZ(1);
    auto remove = LButton::create("ui/common/20_upSkin.png",
                                  {.down = "ui/common/20_downSkin.png", .caption = text("Email_delete")});
    remove->setScale(0.8F);
    remove->setTapHandler([this, index] { deleteEmail(index); });
    row.ground->put(remove, {ROW.width - 90, (ROW.height - remove->height() * 0.8F) / 2}, {.z = 2});
    return row.ground;
}

void MailWindow::updatePageLabel() {
    if (pageLabel_)
        pageLabel_->setText(format("%s/%s", page_, std::max(page_, pagesFor(getSummaryData().count))));
}

void MailWindow::noMail() {
    rows_.clear();
    open_.reset();
    pageLabel_ = nullptr;
    centre_->removeAllChildren();
    putLine(*centre_, text("Email_noMail"), {MIDDLE, LIST_PLACE.y + LIST.height / 2}, 900, FONT_SM_SIZE);
}

// --- The open mail

void MailWindow::clickEmail(size_t index) {
    if (index != selected_ || !open_)
        read(index);
}

void MailWindow::read(size_t index, bool isToDelete) {
    if (selected_ < rows_.size())
        rows_[selected_].ground->unselect();
    selected_ = index;
    isToDelete_ = isToDelete;
    Row& row = rows_[index];
    row.ground->select();
    row.header.isRead = 0;
    row.seal->setTexture(pictureOfSeal(0));
    open_.reset();
    updateRightContent();
    SendReadEmailPacket(row.header.id);
}

// Of several that were asked for, the one that the player has chosen last counts.
void MailWindow::receiveMail(BuffPacket& packet) {
    Email mail = receiveReadEmail(packet);
    if (selected_ >= rows_.size() || rows_[selected_].header.id != mail.id)
        return;
    mail.title = rows_[selected_].header.title;
    open_ = std::move(mail);
    updateRightContent();
    if (!std::exchange(isToDelete_, false))
        return;
    if (open_->sendTime != 0)
        deleteOpenMail();
    else
        showMessage(text("Email_notDeleted"));
}

void MailWindow::updateRightContent() {
    paper_->removeAllChildren();
    if (open_)
        paper_->put(emailPaper(*open_, PAPER, [this] { getAttachment(); }), {0, 0});
}

// --- Deleting

void MailWindow::deleteEmail(size_t index) {
    if (open_ && open_->id == rows_[index].header.id && open_->sendTime != 0)
        deleteOpenMail();
    else
        read(index, true);
}

void MailWindow::deleteOpenMail() {
    if (open_->infoTab.empty())
        return deleteSure(open_->id);
    showMessage(text("Email_deleteEnclosureTip"),
                {.owner = this, .confirm = [this, id = open_->id] { deleteSure(id); }});
}

void MailWindow::deleteSure(int64_t id) {
    // Counted now: the new summary may come before the answer or after it.
    const int64_t left = getSummaryData().count - 1;
    ask(
        kDeleteEmailID, [id] { SendDeleteEmailPacket(id); },
        [this, id, left](BuffPacket& packet) {
            packet.ReadUInt32();
            const int64_t result = packet.ReadUInt8();
            showMessage(resultText("Email_ResultCode", result));
            if (result != DONE) // it may have gone before
                return askForPage(page_, page_ * MAILS_ON_PAGE, id);
            left > 0 ? askForPage(std::min(page_, pagesFor(left)), left) : noMail();
        });
}

void MailWindow::deleteAllEmail() {
    const bool hasAttachments = open_ && !open_->infoTab.empty();
    auto send = [this] {
        ask(kDeleteAllEmailID, SendDeleteAllEmailPacket, [this](BuffPacket& packet) {
            const int64_t result = packet.ReadUInt8();
            showMessage(resultText("Email_ResultCode", result));
            if (result == DONE)
                noMail();
            else if (result == SOME_LEFT)
                askForPage(1, getSummaryData().count);
        });
    };
    showMessage(hasAttachments ? text("Email_deleteEnclosureTip") : text("Email_deleteTip2"),
                {.owner = this, .confirm = send});
}

// --- Taking what is attached

void MailWindow::getAttachment() {
    const auto needed = std::ranges::count_if(open_->infoTab, [](const Enclosure& one) {
        return one.type == EnclosureType::Item || one.type == EnclosureType::Other;
    });
    if (playerInfo::getRoleGoodCapacity() - std::ssize(playerInfo::getRoleGoodList()) < needed)
        return showMessage(text("PackDataProxy_tipPackFull"));
    ask(
        kGetAllEnclosureID, [id = open_->id] { SendGetAllEnclosurePacket(id); },
        [this](BuffPacket& packet) {
            const int64_t mail = packet.ReadUInt32();
            int64_t result = packet.ReadUInt8(), ofItem = 0; // why an item could not be taken
            if (result != DONE) {
                packet.ReadUInt8();
                ofItem = packet.ReadUInt8();
            }
            if (ofItem == 0 && open_ && open_->id == mail && open_->infoTab.empty())
                result = DONE; // whatever the server calls it
            updateRightContent();
            showMessage(ofItem == 0 ? resultText("Email_ResultCode", result) : resultText("Error_TIP", ofItem));
        });
}

void MailWindow::getAllAttachments() {
    if (packData::isFull())
        return showMessage(text("GIFT_PACKAGE_TIP1"));
    isTakingAll_ = true;
    showProgressAnimation({.text = text("Email_LingQuZhong")});
    SendOneKeyLingQuPacket();
}

} // namespace

namespace emailScene {

void requestScene() {
    if (FightDemoPlayer::getState() != 0)
        return;
    playerInfo::dispatchEvent(Event::Event_MailOpens);
    const int64_t mails = getSummaryData().count;
    const auto open = [] {
        closeScene(); // new mail has come while it was open
        window = openWindow<MailWindow>();
    };
    if (mails <= 0) {
        open();
        return window->noMail();
    }
    askServer(
        kEmailListID, [mails] { SendEmailListPacket(0, std::min(MAILS_ON_PAGE, mails) - 1); },
        [open](BuffPacket& packet) {
            auto headers = receiveEmailList(packet);
            open();
            window->showPage(1, std::move(headers));
        });
}

void closeScene() {
    if (window)
        window->close();
}

void updatePageLabel() {
    if (window)
        window->updatePageLabel();
}

} // namespace emailScene
