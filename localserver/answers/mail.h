// The player's mailbox. Whatever the server has for him can come by mail:
//
//     return deliver({.title = "Hadiah", .content = "Tahniah!", .infoTab = {attachedItem(4206, 2)}});
#pragma once

#include "client/people/email/emailData.h"
#include "localserver/answers/household.h"

namespace localserver {

using emailData::Email, emailData::Enclosure;

struct Mailbox {
    struct Mail : Email {
        bool isRead = false;
    };
    std::vector<Mail> mails; // the newest first
    int64_t lastId = 0;

    void put(Email mail);
    Reply summary() const;
};
inline Mailbox mailbox;

Reply deliver(Email mail);

// Into the player's bag, and by mail what finds no room there. household.tell() tells of both.
void hand(Enclosure one);
void hand(int64_t templeId, int64_t count = 1);

Enclosure attachedItem(int64_t templeId, int64_t count = 1, int64_t refiningLevel = 0);
Enclosure attachedMoney(int64_t currency, int64_t amount); // of GIFT_PACKAGE_TXT
Enclosure attachedCrystal(int64_t crystalId, int64_t bars);
Enclosure attachedHoroscope(int64_t templateId);

} // namespace localserver
