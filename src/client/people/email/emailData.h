// Mail as the server tells of it: how much there is, a page of headers, and one mail with what is attached.
#pragma once

#include "client/items/beset/besetData.h"

#include <string>
#include <vector>

namespace emailData {

constexpr int64_t MAILS_ON_PAGE = 6;
constexpr int64_t pagesFor(int64_t mails) { return (mails + MAILS_ON_PAGE - 1) / MAILS_ON_PAGE; }

struct EmailSummary {
    int64_t count = 0;
    int64_t unReadCount = 0;

    friend bool operator==(const EmailSummary&, const EmailSummary&) = default;
};

void receiveEmailSummary(BuffPacket& packet);
void announceMail();           // what came during a battle, once it is over
EmailSummary getSummaryData(); // an empty one before the first

struct EmailHeader {
    int64_t id = 0;
    int64_t sendTime = 0; // of the server's clock
    std::string title;
    int64_t isRead = 0; // 1 until the player has opened it
};

namespace EnclosureType {
enum : int64_t { Item = 1, Currency = 2, Other = 3, Crystal = 4, Horoscope = 5 };
}
struct Enclosure {
    int64_t enclosureId = 0; // its number in the mail
    int64_t type = 0;
    int64_t goodId = 0; // of the item, currency, crystal or horoscope
    int64_t goodCount = 0;
    int64_t refiningLevel = 0;            // of an item
    besetData::PropertyTab propertyTab{}; // of a crystal
    int64_t exp = 0;                      // of a horoscope
};
struct Email {
    int64_t id = 0;
    std::string title;
    int64_t sendTime = 0; // 0: the server could not read it, and the rest is not what it holds
    std::string content;
    std::vector<Enclosure> infoTab;
};

std::vector<EmailHeader> receiveEmailList(BuffPacket& packet);
Email receiveReadEmail(BuffPacket& packet);

} // namespace emailData
