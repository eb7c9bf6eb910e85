// Every text that the player sees, by key. The texts are data files, one for each feature, in "texts/<language>/".
#pragma once

#include "base/lib/format.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

const std::string& text(std::string_view key); // a missing key reads as nothing
const std::string& text(std::string_view prefix, int64_t number);
const std::string& text(std::string_view prefix, const std::string& code);
const std::string& textList(std::string_view key, int64_t index); // of an entry with several texts
float textNumber(std::string_view key, float absent);             // sizes that a language chooses

namespace GameString {

// Reads the language's files again: at the start and after an update has brought new ones.
void load(const std::string& language = "ms");
const std::string& language();

// A file's lines: "KEY = text" or "KEY[3] = text"; "\n" breaks a line, "\s" is a blank at either end, and a line with
// "#" a remark.
void read(std::string_view content);
std::vector<std::string> keys();

} // namespace GameString
