#include "base/common/GameString.h"

#include "engine/files.h"
#include "engine/log.h"
#include "engine/readText.h"

#include <unordered_map>

namespace {

struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view key) const { return std::hash<std::string_view>{}(key); }
};
std::unordered_map<std::string, std::string, Hash, std::equal_to<>> texts;
std::string spoken;

std::string unescaped(std::string_view value) {
    std::string result;
    for (size_t i = 0; i < value.size(); ++i) {
        char next = value[i] == '\\' && i + 1 < value.size() ? value[i + 1] : 0;
        char meant = next == 'n' ? '\n' : next == 's' ? ' ' : next == '\\' ? '\\' : 0;
        result += meant ? meant : value[i];
        i += meant ? 1 : 0;
    }
    return result;
}

} // namespace

const std::string& text(std::string_view key) {
    static const std::string nothing;
    auto entry = texts.find(key);
    return entry == texts.end() ? nothing : entry->second;
}

const std::string& text(std::string_view prefix, int64_t number) { return text(prefix, std::to_string(number)); }

const std::string& text(std::string_view prefix, const std::string& code) { return text(std::string(prefix) + code); }

const std::string& textList(std::string_view key, int64_t index) {
    return text(std::string(key) + "[" + std::to_string(index) + "]");
}

float textNumber(std::string_view key, float absent) {
    const std::string& value = text(key);
    return value.empty() ? absent : static_cast<float>(FormatValue(value).number());
}

namespace GameString {

void load(const std::string& language) {
    spoken = language;
    texts.clear();
    for (const std::string& file : engine::files::list("texts/" + language))
        if (auto content = engine::files::read(file))
            read(*content);
    if (texts.empty())
        engine::log("no texts for the language {}", language);
}

const std::string& language() { return spoken; }

void read(std::string_view content) {
    while (!content.empty()) {
        std::string_view line = content.substr(0, content.find('\n'));
        content.remove_prefix(std::min(content.size(), line.size() + 1));
        size_t equals = line.find('=');
        std::string_view key = engine::withoutBlanks(line.substr(0, equals));
        if (equals != std::string_view::npos && !key.empty() && key.front() != '#')
            texts.insert_or_assign(std::string(key), unescaped(engine::withoutBlanks(line.substr(equals + 1))));
    }
}

std::vector<std::string> keys() {
    std::vector<std::string> all;
    all.reserve(texts.size());
    for (auto& [key, value] : texts)
        all.push_back(key);
    return all;
}

} // namespace GameString
