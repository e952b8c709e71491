/*
 * Leaves the decryption to a Java helper and copies its answer into memory that belongs to the
 * caller. The string form runs the buffer form and frees that buffer itself.
 */
#include "services/EncryptManager.h"

#include "engine/Java.h"

#include <cstdlib>
#include <cstring>

using engine::Java::Bytes;

EncryptManager& EncryptManager::sharedInstance() {
    static EncryptManager& instance = *new EncryptManager;
    return instance;
}

void EncryptManager::decrypt(const std::uint8_t* first, std::size_t firstLength, const std::uint8_t* second,
                             std::size_t secondLength, const std::string& text, std::uint8_t*& output,
                             std::size_t& outputLength) {
    output = nullptr;
    outputLength = 0;
    // The helper takes the second block, then the text, then the first block, which isn't the
    // order of the parameters here.
    const Bytes bytes =
        engine::Java::get<Bytes>("com.tamblor.cpp.EncryptManager", "decrypt", Bytes(second, second + secondLength),
                                 Bytes(text.begin(), text.end()), Bytes(first, first + firstLength));
    // An empty answer keeps the null and 0 set above, and so does a failed malloc.
    if (bytes.empty()) return;
    output = static_cast<std::uint8_t*>(std::malloc(bytes.size()));
    if (!output) return;
    std::memcpy(output, bytes.data(), bytes.size());
    outputLength = bytes.size();
}

std::string EncryptManager::decrypt(const std::uint8_t* first, std::size_t firstLength, const std::uint8_t* second,
                                    std::size_t secondLength, const std::string& text) {
    std::uint8_t* output;
    std::size_t length;
    decrypt(first, firstLength, second, secondLength, text, output, length);
    // Without output this is an empty range from null to null, which gives an empty string; free()
    // accepts null too.
    const std::string result(output, output + length);
    std::free(output);
    return result;
}
