#include "base/common/GameFilterWords.h"

#include "base/lib/libXml.h"
#include "engine/files.h"

namespace GameFilterWords {

const std::vector<std::string>& words() {
    static const std::vector<std::string> all =
        libXml::mySplit(engine::files::read(engine::files::find("texts/filterWords.txt")).value_or(""), "\r\n");
    return all;
}

} // namespace GameFilterWords
