// The readers that are needed from the login on, one for each packet. Those of what can only come later are in
// city/mainui/cityReaders.h.
#pragma once

void registerSessionReaders();
