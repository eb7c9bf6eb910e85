// The readers that the main city takes back each time it is entered: screens over it may have held some of them.
#pragma once

void registerCityReaders();
