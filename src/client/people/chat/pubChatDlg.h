// The public side of the chat: what everybody says, by channels.
#pragma once

#include "base/UiFrame/LButton.h"
#include "client/people/chat/chatDlg.h"
#include "client/people/chat/chatScene.h"

#include <array>

class pubChatDlg : public chatDlg {
  public:
    pubChatDlg();
    void refreshContent() override;
    void addContent() override;

  private:
    bool say(const std::string& typed) override;

    void addChannels();
    void choose(int64_t channel);
    bool shows(const chatScene::Line& line) const;
    void draw(const chatScene::Line& line);

    static constexpr int64_t CHANNELS[] = {chatScene::General, chatScene::World, chatScene::Guild, chatScene::Notice};
    std::array<Ref<LButton>, std::size(CHANNELS)> tabs_;
    int64_t channel_ = chatScene::General;
};
