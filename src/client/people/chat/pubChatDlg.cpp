#include "client/people/chat/pubChatDlg.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/people/chat/playerInputDisplay.h"

using chatScene::Line;

namespace {
constexpr float CHANNEL_WIDTH = 160, LINE_WIDTH = 750;
}

pubChatDlg::pubChatDlg()
    : chatDlg(Public,
              {MARGIN + CHANNEL_WIDTH, INPUT_TOP, DIALOG.width - 2 * MARGIN - CHANNEL_WIDTH, BOX_TOP - INPUT_TOP}) {
    addChannels();
    choose(chatScene::General);
}

void pubChatDlg::addChannels() {
    constexpr float STEP = 54;
    float y = BOX_TOP;
    for (size_t i = 0; i < tabs_.size(); ++i) {
        tabs_[i] = LButton::create("ui/common/sudoku7.png", {.down = "ui/common/sudoku7_selected.png",
                                                             .caption = chatScene::getChannelInfo(CHANNELS[i])->name,
                                                             .fontSize = FONT_SMM_SIZE});
        tabs_[i]->setTapHandler([this, channel = CHANNELS[i]] {
            if (channel == chatScene::Guild && playerInfo::getClanName().empty())
                return showMessage(text("Chat_sayToGuild"));
            choose(channel);
        });
        panel().put(tabs_[i], {MARGIN + (CHANNEL_WIDTH - tabs_[i]->width()) / 2 - 4, y -= STEP});
    }
}

void pubChatDlg::choose(int64_t channel) {
    channel_ = channel;
    for (size_t i = 0; i < tabs_.size(); ++i)
        CHANNELS[i] == channel ? tabs_[i]->selected() : tabs_[i]->unselected();
    refreshContent();
}

bool pubChatDlg::shows(const Line& line) const { return channel_ == chatScene::General || channel_ == line._type; }

void pubChatDlg::draw(const Line& line) {
    if (shows(line))
        addLine(line._type == chatScene::Notice
                    ? playerInputDisplay::createNotice(line, LINE_WIDTH)
                    : playerInputDisplay::createWorldChatMultiLineLabel(line, LINE_WIDTH, false));
}

void pubChatDlg::refreshContent() {
    removeLines();
    for (const Line& line : chatScene::_pubTalkContainer)
        draw(line);
}

void pubChatDlg::addContent() { draw(chatScene::_pubTalkContainer.back()); }

bool pubChatDlg::say(const std::string& typed) { return chatScene::sendTalkText(typed, channel_); }
