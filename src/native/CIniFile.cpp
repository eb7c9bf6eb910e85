#include "native/CIniFile.h"

#include "engine/files.h"
#include "engine/readText.h"

#include <algorithm>
#include <charconv>
#include <fmt/format.h>

namespace native {

struct CIniFile::Data {
    struct Entry {
        std::string key;
        std::string value;
    };
    struct Section {
        std::string name;
        std::vector<Entry> entries;
    };
    std::vector<Section> sections;

    const Section* find(const std::string& name) const {
        auto found = std::ranges::find(sections, name, &Section::name);
        return found == sections.end() ? nullptr : &*found;
    }
    void set(const std::string& section, const std::string& key, const std::string& value) {
        auto place = std::ranges::find(sections, section, &Section::name);
        if (place == sections.end())
            place = sections.insert(place, {section, {}});
        auto entry = std::ranges::find(place->entries, key, &Entry::key);
        if (entry == place->entries.end())
            place->entries.push_back({key, value});
        else
            entry->value = value;
    }
};

namespace {

constexpr std::string_view NAME_MARKS = "[]=;#"; // they would end a name, or make a comment of its line

// Whatever a line could not hold as it stands becomes "\x" and two digits.
std::string escape(const std::string& text, std::string_view marks = "") {
    std::string line;
    for (size_t i = 0; i < text.size(); ++i) {
        auto byte = static_cast<unsigned char>(text[i]);
        bool atEdge = i == 0 || i + 1 == text.size();
        if (byte < ' ' || byte == '\\' || (byte == ' ' && atEdge) || marks.find(text[i]) != marks.npos)
            line += fmt::format("\\x{:02x}", byte);
        else
            line += text[i];
    }
    return line;
}

std::string unescape(std::string_view line) {
    std::string text;
    for (size_t i = 0; i < line.size(); ++i) {
        unsigned char byte = 0;
        const char* digits = line.data() + i + 2;
        if (line.substr(i).starts_with("\\x") && i + 4 <= line.size() &&
            std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2) {
            text += static_cast<char>(byte);
            i += 3;
        } else {
            text += line[i];
        }
    }
    return text;
}

} // namespace

CIniFile::CIniFile()
    : data_(std::make_unique<Data>()) {}
CIniFile::~CIniFile() = default;
CIniFile::CIniFile(CIniFile&&) noexcept = default;

bool CIniFile::load(const std::string& path) {
    *data_ = {};
    auto text = engine::files::read(path);
    if (!text)
        return false;
    std::string_view rest = *text;
    if (rest.starts_with("\xEF\xBB\xBF"))
        rest.remove_prefix(3);
    std::string section;
    while (!rest.empty()) {
        size_t end = std::min(rest.find('\n'), rest.size());
        std::string_view line = engine::withoutBlanks(rest.substr(0, end));
        rest.remove_prefix(std::min(end + 1, rest.size()));
        if (line.starts_with('[') && line.ends_with(']'))
            section = unescape(engine::withoutBlanks(line.substr(1, line.size() - 2)));
        else if (size_t equals = line.find('='); equals != line.npos && line[0] != ';' && line[0] != '#')
            data_->set(section, unescape(engine::withoutBlanks(line.substr(0, equals))),
                       unescape(engine::withoutBlanks(line.substr(equals + 1))));
    }
    return true;
}

bool CIniFile::save(const std::string& path) {
    std::string text;
    for (const auto& section : data_->sections) {
        text += fmt::format("[{}]\n", escape(section.name, NAME_MARKS));
        for (const auto& [key, value] : section.entries)
            text += fmt::format("{}={}\n", escape(key, NAME_MARKS), escape(value));
        text += "\n";
    }
    return engine::files::write(path, text);
}

std::optional<std::string> CIniFile::get(const std::string& section, const std::string& key) const {
    if (const auto* found = data_->find(section))
        for (const auto& entry : found->entries)
            if (entry.key == key)
                return entry.value;
    return std::nullopt;
}

void CIniFile::set(const std::string& section, const std::string& key, const std::string& value) {
    data_->set(section, key, value);
}

void CIniFile::removeSection(const std::string& section) {
    std::erase_if(data_->sections, [&](const auto& each) { return each.name == section; });
}

std::vector<std::string> CIniFile::sections() const {
    std::vector<std::string> names;
    for (const auto& section : data_->sections)
        names.push_back(section.name);
    return names;
}

std::vector<std::string> CIniFile::keys(const std::string& section) const {
    std::vector<std::string> names;
    if (const auto* found = data_->find(section))
        for (const auto& entry : found->entries)
            names.push_back(entry.key);
    return names;
}

} // namespace native
