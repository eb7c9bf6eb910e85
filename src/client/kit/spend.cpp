#include "client/kit/spend.h"

#include "client/UiFrame/LShowMessage.h"
#include "client/common/GameString.h"
#include "client/common/Record.h"
#include "client/login/playerInfo.h"

bool canPay(Purse purse, int64_t price) {
    switch (purse) {
    case Purse::DragonCoins:
        if (playerInfo::getLongBi() >= price)
            return true;
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
        return false;
    case Purse::Gold:
        if (playerInfo::getCopperCoin() >= price)
            return true;
        Gold_NotEnoughWindow(text("Common_tipJinBiNoEnough"));
        return false;
    case Purse::Stamina:
        if (playerInfo::getActonPoint() >= price)
            return true;
        AP_NotEnoughWindow(text("Common_tipTiLiNoEnough"));
        return false;
    case Purse::Experience:
        if (playerInfo::getYueLi() >= price)
            return true;
        showMessage(text("Common_tipYueLiNoEnough"));
        return false;
    }
    return false;
}

void askUnlessOff(const std::string& question, const std::string& askKey, std::function<void()> yes,
                  bool startsTicked) {
    if (question.empty() || (!askKey.empty() && !Record::getBool(askKey)))
        return yes();
    MessageOptions options{.confirm = std::move(yes), .startUnchecked = !startsTicked};
    if (!askKey.empty())
        options.neverAgain = [askKey] {
            Record::setBool(askKey, false);
            Record::flush();
        };
    showMessage(question, std::move(options));
}

void spend(Spending spending) {
    askUnlessOff(
        spending.question, spending.askKey,
        [purse = spending.purse, price = spending.price, send = spending.send] {
            if (canPay(purse, price))
                send();
        },
        spending.startsTicked);
}
