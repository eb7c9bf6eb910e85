// The readers that are needed from the main city on. Those of what the login brings are in
// start/login/sessionReaders.h.
#pragma once

void registerCityReaders();
