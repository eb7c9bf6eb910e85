#include "base/common/FunctionConfig.h"

#include "base/common/ServerTime.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/spend.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/staticData/itemTables.h"
#include "engine/timers.h"

namespace FunctionConfig {

namespace {

constexpr int64_t SHORTEST_COOLDOWN = 3; // a shorter one is over before anybody has seen it

std::map<int64_t, Entry> entries;

// A panel that some screen has placed, and what happens when its cooldown ends.
struct Panel {
    Weak<UiCDPanel> node;
    std::function<void(int64_t)> onComplete;
};
std::map<int64_t, Panel> panels;

struct FedPanel {
    Weak<UiCDPanel> node;
    std::function<int64_t()> secondsLeft;
};
std::map<int64_t, FedPanel> fedPanels;

engine::TimerHandle ticker = 0, feeder = 0;

const ForgetsPlayer forgets([] {
    for (auto& [id, entry] : entries)
        entry = {.limit = entry.limit};
});

Entry* entryOf(int64_t id) {
    auto entry = entries.find(id);
    return entry == entries.end() ? nullptr : &entry->second;
}

void showCooldown(int64_t id, Panel& panel) {
    int64_t left = getRemainCD(id);
    if (left > 0) {
        panel.node->updateCD(left);
        panel.node->setVisible(true);
        entries[id].isStartCountdown = true; // also when the server's clock was set back
    } else if (panel.node->isVisible()) {
        panel.node->setVisible(false);
        if (auto* entry = entryOf(id); entry && std::exchange(entry->isStartCountdown, false) && panel.onComplete)
            std::function(panel.onComplete)(id); // a copy: the screen may give the panel back meanwhile
    }
}

void tick() {
    std::erase_if(panels, [](auto& panel) { return !panel.second.node; });
    for (auto& [id, panel] : std::map(panels))
        if (panel.node && panels.contains(id))
            showCooldown(id, panel);
}

void feed() {
    for (auto& [id, panel] : std::map(fedPanels)) {
        int64_t left = panel.node ? panel.secondsLeft() : -1;
        if (left >= 0)
            panel.node->updateCD(left);
        else
            fedPanels.erase(id);
    }
    if (fedPanels.empty())
        engine::stopTimer(feeder);
}

void askToSpeedUp(int64_t id, const std::string& question) {
    const int64_t price = getFunctionCDCost(id);
    spend({.question = format(question, price),
           .price = price,
           .answer = paid(NetPacketID::kPlayerAbilityID),
           .send = [id] {
               if (getRemainCD(id) > 0) // still, after the question
                   SendCancelCDPacket(id);
           }});
}

struct Update {
    int64_t id, remaining, used, cooldownEnd, yesterday;
};

void store(const Update& update) {
    Entry* entry = entryOf(update.id);
    if (!entry)
        return;
    int64_t now = ServerTime::getServerTime(), length = update.cooldownEnd - now;
    bool runs = length >= SHORTEST_COOLDOWN;
    *entry = {.limit = entry->limit,
              .isServerInit = true,
              .remainTimes = update.remaining,
              .hadUsedTimes = update.used,
              .yesterdayTimes = update.yesterday,
              .CDTotalTime = runs ? length : 0,
              .CDStartTime = now,
              .isStartCountdown = runs || entry->isStartCountdown}; // also one that was paid off has ended
}

void tell(int64_t id) {
    const Entry* entry = entryOf(id);
    playerInfo::dispatchEvent(std::to_string(id), entry ? EventData(entry) : EventData());
}

// What something costs or lasts after so many uses, by its way to grow.
std::optional<int64_t> grown(int64_t base, int64_t mode, int64_t by, int64_t uses) {
    switch (mode) {
    case 0:
        return base;
    case 1:
        return uses == 0 ? base : base * uses * by;
    case 2:
        return base + uses * by;
    default:
        return std::nullopt;
    }
}

} // namespace

void init() {
    entries.clear();
    for (const auto& [id, limit] : commonData::getFunConfigInfo())
        entries[id].limit = limit;
    engine::stopTimer(ticker);
    engine::stopTimer(feeder);
    ticker = engine::startTimer(0.2, tick);
    NetEventListeners::addEventListeners(NetPacketID::kPlayerAbilityID, receiveUpdateFunctionConfig);
}

void receiveUpdateFunctionConfig(BuffPacket& packet) {
    std::vector<Update> updates;
    for (int64_t count = packet.ReadUInt8(); count > 0; --count) {
        Update& update = updates.emplace_back();
        update.id = packet.ReadUInt8();
        update.remaining = packet.ReadUInt16();
        update.used = packet.ReadUInt16();
        update.cooldownEnd = packet.ReadUInt32();
        update.yesterday = packet.ReadUInt8();
    }
    for (const Update& update : updates) {
        store(update);
        tell(update.id);
    }
}

int64_t getRemainCount(int64_t id) {
    const Entry* entry = entryOf(id);
    if (!entry)
        return -1;
    return entry->isServerInit
               ? entry->remainTimes
               : entry->limit->times + commonData::getVipTimesInfo(playerInfo::getVipInfo().vipLevel, id);
}

int64_t getHandUsedCount(int64_t id) {
    const Entry* entry = entryOf(id);
    return entry ? entry->hadUsedTimes : -1;
}

int64_t getRemainCD(int64_t id) {
    const Entry* entry = entryOf(id);
    if (!entry || entry->CDTotalTime == 0)
        return 0;
    return std::max<int64_t>(0, entry->CDStartTime + entry->CDTotalTime - ServerTime::getServerTime());
}

std::optional<int64_t> getFunctionCD(int64_t id) {
    const Entry* entry = entryOf(id);
    if (!entry)
        return std::nullopt;
    return grown(entry->limit->cd, entry->limit->zengzhangfangshi, entry->limit->zengzhangzhi, entry->hadUsedTimes);
}

int64_t getFunctionCDCost(int64_t id) {
    const Entry* entry = entryOf(id);
    if (!entry)
        return -1;
    int64_t cooldown = entry->limit->cd, begunMinutes = getRemainCD(id) / 60 + 1;
    return cooldown > 0 ? (begunMinutes * 60 * entry->limit->longBi + cooldown - 1) / cooldown : 0; // rounded up
}

const Entry* getFunctionconfigData(int64_t id) { return entryOf(id); }

int64_t getFunctionCost(int64_t priceId, int64_t functionId, int64_t extra) {
    const auto* price = commonData::getSystemPriceInfo(priceId);
    if (!price)
        return -1;
    int64_t bought = (functionId > 0 ? std::max<int64_t>(0, getHandUsedCount(functionId)) : 0) + extra;
    auto cost = grown(price->value, price->zengzhangfangshi, price->zengzhangzhi, bought);
    if (!cost)
        return -1;
    return price->zengzhangshangxian > 0 ? std::min(*cost, price->zengzhangshangxian) : *cost;
}

int64_t getCostPrice(int64_t priceId) {
    const auto* price = commonData::getSystemPriceInfo(priceId);
    return price ? price->value : -1;
}

void SendCancelCDPacket(int64_t id) { sendRequest(NetPacketID::kCancelCDID, u8(id)); }

Ref<UiCDPanel> regCDPanel(int64_t id, const std::string& speedUpText, std::function<void(int64_t)> onComplete) {
    if (!entryOf(id))
        return nullptr;
    auto panel = speedUpText.empty()
                     ? UiCDPanel::create()
                     : UiCDPanel::create(true, [speedUpText](int tag) { askToSpeedUp(tag, speedUpText); });
    panel->setTag(static_cast<int>(id));
    panels[id] = {panel, std::move(onComplete)};
    return panel;
}

void unregCDPanel(int64_t id) { panels.erase(id); }

Ref<UiCDPanel> regCDPanel2(int64_t id, std::function<int64_t()> secondsLeft) {
    auto panel = UiCDPanel::create();
    panel->updateCD(secondsLeft());
    fedPanels[id] = {panel, std::move(secondsLeft)};
    if (!feeder)
        feeder = engine::startTimer(0.5, feed);
    return panel;
}

void unregCDPanel2(int64_t id) { fedPanels.erase(id); }

} // namespace FunctionConfig
