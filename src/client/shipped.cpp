#include "client/shipped.h"

std::vector<std::string> shippedFolders() { return {DATA_FOLDER, ART_FOLDER}; }
