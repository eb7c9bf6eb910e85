#include "base/kit/spend.h"

#include "base/common/GameString.h"
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/net/NetPacketID.h"
#include "native/BuffPacket.h"
#include "native/crypto.h"

namespace {

struct Holding {
    int64_t amount;
    const std::string& tooLittle;
};

Holding held(Purse purse) {
    switch (purse) {
    case Purse::DragonCoins:
        return {playerInfo::getLongBi(), text("Common_tipLongBiNoEnough")};
    case Purse::Gold:
        return {playerInfo::getCopperCoin(), text("Common_tipJinBiNoEnough")};
    case Purse::Stamina:
        return {playerInfo::getActonPoint(), text("Common_tipTiLiNoEnough")};
    case Purse::Experience:
        break;
    }
    return {playerInfo::getYueLi(), text("Common_tipYueLiNoEnough")};
}

// The number by which the client knows a player differs from run to run: the server's own is kept.
std::string ownKey(const std::string& askKey) {
    native::BuffPacket player;
    player.WriteUInt64(playerInfo::getPlayerID());
    return askKey + "@" + std::to_string(playerInfo::getServerID()) + "-" + native::crypto::base64(player.fields());
}

bool isAsked(const std::string& question, const std::string& askKey) {
    return !question.empty() && (askKey.empty() || asksFirst(askKey));
}

} // namespace

bool canPay(Purse purse, int64_t price) {
    Holding holding = held(purse);
    if (holding.amount < price)
        showMessage(holding.tooLittle);
    return holding.amount >= price;
}

void askUnlessOff(const std::string& question, const std::string& askKey, MessageOptions options, bool startsTicked) {
    if (!isAsked(question, askKey))
        return options.confirm();
    if (!askKey.empty())
        options.neverAgain = [askKey] { setAsksFirst(askKey, false); };
    options.startUnchecked = !startsTicked;
    showMessage(question, std::move(options));
}

bool asksFirst(const std::string& askKey) { return Record::getBool(ownKey(askKey)); }

void setAsksFirst(const std::string& askKey, bool asks) {
    Record::setBool(ownKey(askKey), asks);
    Record::flush();
}

void spend(const Spending& spending) {
    if (isAwaited(spending.answer)) // the next one may have another price
        return;
    if (!isAsked(spending.question, spending.askKey) && wasJustAnswered(spending.answer))
        return;
    Answers answer = spending.answer;
    if (spending.price == 0) // the purse stays as it is, and isn't told
        std::erase(answer.ends, NetPacketID::kUpdatePlayerDragonCoinID);
    auto pay = [=, purse = spending.purse, price = spending.price, send = spending.send] {
        if (canPay(purse, price))
            sendOnce(answer, send);
    };
    askUnlessOff(spending.question, spending.askKey, {.owner = spending.owner, .confirm = pay}, spending.startsTicked);
}
