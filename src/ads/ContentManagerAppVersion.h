/*
 * Keeps a version both as text and as numbers; create fills the two together, and comparisons read
 * the numbers alone.
 */
#pragma once

#include <cstddef>
#include <string>
#include <vector>

// "1.10" is higher than "1.9" and equal to "1.10.0".
class ContentManagerAppVersion {
public:
    static ContentManagerAppVersion create(const std::string& version);

    // A place past the end counts as 0, so lists of unequal length can be compared.
    int numberWithIndex(std::size_t index) const { return index < numbers.size() ? numbers[index] : 0; }
    bool isHigherThanVersion(const ContentManagerAppVersion& other) const { return difference(other) > 0; }
    bool isEqualToVersion(const ContentManagerAppVersion& other) const { return difference(other) == 0; }

    std::string version;
    std::vector<int> numbers;

private:
    int difference(const ContentManagerAppVersion& other) const;
};
