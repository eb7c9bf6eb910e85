#include "base/kit/askServer.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/playerInfo.h"
#include "base/kit/readWhile.h"
#include "base/net/NetdataHandler.h"

#include <map>

namespace {

std::map<int64_t, Weak<Node>> spinners; // by the answer that each waits for

Ref<Node> openSpinner(int64_t answerId) { // none while the same is asked
    if (isAsked(answerId) || !engine::runningScene())
        return {};
    auto spinner = openProgressWheel();
    spinners[answerId] = spinner;
    return spinner;
}

} // namespace

void askServer(int64_t answerId, const std::function<void()>& send, std::function<void(BuffPacket&)> read,
               Reading reading) {
    auto spinner = openSpinner(answerId);
    if (!spinner)
        return;
    auto readAnswer = [spinner = spinner.get(), read = std::move(read)](BuffPacket& packet) {
        auto goOn = read; // the spinner takes this reader with it
        const bool isOvertaken = !spinner->isRunning();
        spinner->removeFromParent();
        if (!isOvertaken)
            goOn(packet);
    };
    readWhile(*spinner, answerId, std::move(readAnswer), reading);
    send();
}

void askServer(Node& owner, int64_t answerId, const std::function<void()>& send,
               std::function<void(BuffPacket&)> read) {
    auto spinner = openSpinner(answerId);
    if (!spinner)
        return;
    auto reader = Node::create(); // stays when the spinner has given up
    owner.addChild(reader);
    playerInfo::addEventListener(*reader, NetdataHandler::Event_Connection_Lost,
                                 [reader = reader.get()] { reader->removeFromParent(); });
    readWhile(*reader, answerId,
              [reader = reader.get(), spinner = Weak<Node>(spinner), read = std::move(read)](BuffPacket& packet) {
                  auto goOn = read;
                  if (spinner)
                      spinner->removeFromParent();
                  reader->removeFromParent();
                  goOn(packet);
              });
    send();
}

bool isAsked(int64_t answerId) {
    auto spinner = spinners.find(answerId);
    return spinner != spinners.end() && spinner->second;
}

void forgetAsked() {
    for (auto& [id, spinner] : std::exchange(spinners, {}))
        if (spinner)
            spinner->removeFromParent();
}
