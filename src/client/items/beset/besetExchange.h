// The crystal shop: crystals for shards. The dragon lair opens it too.
#pragma once

namespace besetExchange {

void createExchangeWindow(); // with the offers that the server has told last

} // namespace besetExchange
