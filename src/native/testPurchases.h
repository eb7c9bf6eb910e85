// Purchases without money: the desktop plays a phone whose store sells everything in a currency called a test. Only in
// the local-test channel.
#pragma once

#include "native/phone.h"

namespace native::phone {

bool sellForTest(const Call& call); // false for anything but a question to the store

} // namespace native::phone
