#pragma once

#include <initializer_list>
#include <string>
#include <variant>

// Fills a translated text: each %i or %d takes the next whole number, each %s the next text and
// %% is a per cent sign. Anything else stays as it is, whatever a language file holds. An
// upper-cased text is filled as well, and its values keep their case.
std::string fillPlaceholders(const std::string& text, std::initializer_list<std::variant<int, std::string>> values);
