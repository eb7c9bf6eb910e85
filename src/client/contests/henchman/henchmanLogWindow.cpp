#include "client/contests/henchman/henchmanLogWindow.h"

#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/timeAgo.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/henchman/HenchmanRequestHandler.h"
#include "client/contests/henchman/packetIds.h"
#include "native/ZQDataList.h"

namespace {

constexpr Size VIEW{730, 410};
constexpr Vec2 LIST{30, 26};
constexpr float ROW_GAP = 12;

class LogWindow : public ModalWindow {
  public:
    LogWindow();

  private:
    void receiveLogPacket(BuffPacket& packet);

    Ref<native::ZQDataList> list_ = native::ZQDataList::create(VIEW, {VIEW.width, 30}, false);
    engine::Label* none_ = &putLine(panel(), "", LIST + Vec2{VIEW.width / 2, VIEW.height / 2}, VIEW.width);
};

LogWindow::LogWindow()
    : ModalWindow({.title = text("HENCHMAN_LOG_WINDOW_TITLE")}) {
    list_->setVerticalFillOrder(true);
    panel().put(list_, LIST, {.anchor = {{0, 0}}});
    readWhile(*this, NetPacketID::PID_HENCHMAN_QUERY_LOG_ID, [this](BuffPacket& packet) { receiveLogPacket(packet); });
    askWhile(*this, HenchmanRequestHandler::sendQueryLogPacket);
}

void LogWindow::receiveLogPacket(BuffPacket& packet) {
    std::vector<std::string> records(packet.ReadUInt8());
    for (std::string& record : records) {
        record = packet.ReadString();
        packet.ReadUInt64(); // both players, whom the record names
        packet.ReadUInt64();
    }
    setLine(*none_, records.empty() ? text("HENCHMAN_LOG_NONE") : "", VIEW.width);
    list_->removeAll();
    for (const std::string& record : records) {
        auto line = HyperLable::create(wrapped(henchmanLogWindow::genLog(record), VIEW.width));
        auto row = native::ZQDataListItem::create();
        row->setContentSize(VIEW.width, line->height() + ROW_GAP);
        row->put(line, {0, ROW_GAP / 2});
        list_->addDataItem(row);
    }
    list_->reloadData();
}

} // namespace

namespace henchmanLogWindow {

void showHenchmanLogWindow() { openWindow<LogWindow>(); }

std::string genLog(const std::string& record) {
    const std::vector<std::string> fields = Split(record, ",");
    auto field = [&](size_t number) { return number <= fields.size() ? plain(fields[number - 1]) : ""; };
    std::string event = fields.front();
    const bool isInteraction = event == "Interact" || event == "BeInteract";
    std::transform(event.begin(), event.end(), event.begin(), ::toupper);
    event += "_MSG";
    if (isInteraction)
        event += "_" + field(3) + "_" + field(4); // type and kind
    const std::string& words = text("HENCHMAN_LOG_", event);
    if (words.empty())
        return "";
    return (isInteraction ? format(words, field(2), field(6), text("HENCHMAN_AWARD_TYPE", field(5)))
                          : format(words, field(2), field(3))) +
           "<font color='#ee9f39'>" + genActionTime(std::atoll(fields.back().c_str())) + "</font>";
}

std::string genActionTime(int64_t moment) {
    return format(text("HENCHMAN_PARENTHESES_DISPLAY_TEMPLATE"),
                  timeAgo(ServerTime::getServerTime() - moment, text("Arena_RightNow")));
}

} // namespace henchmanLogWindow
