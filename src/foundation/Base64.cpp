/*
 * Converts bytes to Base64 text and back, both by way of a 24-bit group: three bytes on one side,
 * four characters on the other.
 */
#include "foundation/Base64.h"

#include <algorithm>
#include <string_view>

namespace {

constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

}  // namespace

std::string Base64::encode(std::span<const std::uint8_t> bytes, unsigned lineLength) {
    std::string text;
    unsigned inLine = 0;
    for (std::size_t start = 0; start < bytes.size(); start += 3) {
        const auto group = bytes.subspan(start, std::min<std::size_t>(3, bytes.size() - start));
        std::uint32_t bits = 0;
        for (std::size_t i = 0; i < group.size(); ++i) bits |= group[i] << (16 - 8 * i);
        // A group of n bytes gives n + 1 characters, then padding: the single byte 0x4D has the
        // indexes 19 and 16 and becomes TQ==.
        for (std::size_t i = 0; i < 4; ++i) text += i <= group.size() ? alphabet[bits >> (18 - 6 * i) & 63] : '=';

        inLine += 4;
        // Characters come in fours, so a length of 10 breaks after 12.
        if (lineLength && inLine >= lineLength) {
            text += '\n';
            inLine = 0;
        }
    }
    return text;
}

std::vector<std::uint8_t> Base64::decode(const std::string& text) {
    std::vector<std::uint8_t> bytes;
    std::uint32_t bits = 0;
    int inGroup = 0;
    for (const char character : text) {
        // TQ== arrives here with 12 bits; shifting by 12 - 8 = 4 leaves the byte 0x4D. Whatever
        // follows the padding is ignored.
        if (character == '=') {
            // Two characters complete one byte, three complete two.
            for (int i = 1; i < inGroup; ++i) bytes.push_back(bits >> (6 * inGroup - 8 * i) & 0xFF);
            break;
        }
        const std::size_t value = alphabet.find(character);
        if (value == std::string_view::npos) continue;
        bits = bits << 6 | static_cast<std::uint32_t>(value);
        if (++inGroup < 4) continue;
        for (const int shift : {16, 8, 0}) bytes.push_back(bits >> shift & 0xFF);
        bits = inGroup = 0;
    }
    return bytes;
}
