// The readers that the login registers for the whole session, one for each packet.
#pragma once

void registerSessionReaders();
