#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace Base64 {

// Breaks the line whenever it has reached the given length; 0 means never.
std::string encode(std::span<const std::uint8_t> bytes, unsigned lineLength = 0);
std::vector<std::uint8_t> decode(const std::string& text);  // skips characters outside the alphabet

}  // namespace Base64
