#include "client/people/chat/chatScene.h"

#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/onceAFrame.h"
#include "base/net/ReceiveNoticePack.h"
#include "client/people/chat/chatNotices.h"
#include "client/people/chat/chatWorldLayer.h"

namespace chatScene {

namespace {

constexpr size_t KEPT_LINES = 20; // no screen shows more

const OnceAFrame redraw(chatWorldLayer::updateContent);

void announce(Line line) {
    _pubTalkContainer.push_back(std::move(line));
    if (_pubTalkContainer.size() > KEPT_LINES)
        _pubTalkContainer.pop_front();
    redraw.ask();
}

const ForgetsPlayer forgets([] {
    _pubTalkContainer.clear();
    chatWorldLayer::updateContent();
});

} // namespace

std::deque<Line> _pubTalkContainer;

std::optional<Channel> getChannelInfo(int64_t type) {
    switch (type) {
    case General:
        return Channel{text("Chat_general"), "AC50BD"};
    case Guild:
        return Channel{text("Chat_guild"), "65BC53"};
    case Notice:
        return Channel{text("Chat_noticeNoColor"), "EFE102"};
    case GameMaster:
        return Channel{text("Char_GM_Label"), "FF0000"};
    case World:
    case GuildRecruitment:
    case EscortSummon:
    case EscortSuccess:
    case TeamRecruitment:
        return Channel{text("Chat_world"), "50ABBD"};
    default:
        return {};
    }
}

void callbackReceivePacket(BuffPacket& packet) {
    const auto& makers = chatNotices::lineMakers();
    auto maker = makers.find(packet.GetPacketID());
    auto line = maker == makers.end() ? std::nullopt : maker->second(packet);
    if (!line || !getChannelInfo(line->_type))
        return;
    line->_name = ReceiveNoticePack::onOneLine(std::move(line->_name));
    announce(std::move(*line));
    if (isOpen() && !isPrivateOpen())
        addContent();
}

} // namespace chatScene
