#pragma once

#include <cstddef>
#include <cstdint>
#include <string>

// Decrypts with the app's own method on the phone.
class EncryptManager {
public:
    static EncryptManager& sharedInstance();

    // The output is the caller's to free(); null and 0 when there is none.
    void decrypt(const std::uint8_t* first, std::size_t firstLength, const std::uint8_t* second,
                 std::size_t secondLength, const std::string& text, std::uint8_t*& output, std::size_t& outputLength);
    std::string decrypt(const std::uint8_t* first, std::size_t firstLength, const std::uint8_t* second,
                        std::size_t secondLength, const std::string& text);
};
