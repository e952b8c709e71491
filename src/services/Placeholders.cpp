/*
 * Fills placeholders in one pass, taking values from a list that shrinks as they are used.
 * Inserted values aren't scanned again, so a % inside one stays as it is.
 */
#include "services/Placeholders.h"

#include <algorithm>
#include <cctype>
#include <vector>

std::string fillPlaceholders(const std::string& text, std::initializer_list<std::variant<int, std::string>> values) {
    std::vector<std::variant<int, std::string>> left(values);
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const int kind = text[i] == '%' && i + 1 < text.size() ? std::tolower(text[i + 1]) : 0;
        const bool number = kind == 'i' || kind == 'd';
        // Numbers and texts are drawn independently: "%s %d" with 5 and "Ann" gives "Ann 5".
        const auto value = std::find_if(left.begin(), left.end(), [&](const auto& v) {
            return number ? v.index() == 0 : kind == 's' && v.index() == 1;
        });
        if (value != left.end()) {
            result += number ? std::to_string(std::get<int>(*value)) : std::get<std::string>(*value);
            left.erase(value);
            ++i;
        } else {
            // A placeholder with no value left is copied as it stands; of %% only the first sign
            // is.
            result += text[i];
            if (kind == '%') ++i;
        }
    }
    return result;
}
