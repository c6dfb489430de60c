#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Small services for UTF-8 text. Broken bytes count as one character each and never end a program.
namespace engine::text {

// The pieces between separators, empty ones included; a text without the separator is one piece.
std::vector<std::string> split(std::string_view text, std::string_view separator);

std::vector<std::string> characters(std::string_view text);
std::size_t length(std::string_view text);  // in characters
// The longest start of `text` that has at most `bytes` bytes and no character cut in two.
std::string_view cut(std::string_view text, std::size_t bytes);

// The character that starts at `at`, which moves behind it. A broken byte is U+FFFD.
char32_t next(std::string_view text, std::size_t& at);
std::string encode(char32_t character);

// The number that `text` is; nothing when it is anything else, however much of it is a number.
std::optional<std::int64_t> whole(std::string_view text);
std::optional<double> number(std::string_view text);

}  // namespace engine::text
