#include "client/city/task/conversation.h"

#include "base/lib/Common.h"

Conversation Conversation::of(const std::string& written) {
    std::vector<std::string> pieces = Split(written, "@");
    auto isPage = [](const std::string& piece) { return piece.find('|') != std::string::npos; };
    size_t count = pieces.size();
    if (count > 2 && !isPage(pieces[count - 1]) && !isPage(pieces[count - 2])) { // an "@" within the last answer
        pieces[count - 2] += "@" + pieces[count - 1];
        pieces.pop_back();
    }
    Conversation all;
    for (size_t i = 0; i < pieces.size(); ++i) {
        std::vector<std::string> parts = Split(pieces[i], "|");
        if (i > 0 && (parts.size() > 1 || i + 1 == pieces.size()))
            all.pages.back().answer = parts[0];
        if (i == 0 || parts.size() > 1 || i + 1 < pieces.size())
            all.pages.push_back({.speech = parts.size() > 1 ? parts[1] : parts[0], .answer = {}});
    }
    return all;
}
