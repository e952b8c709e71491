/*
 * Reads a dotted version into whole numbers and compares two of them from the left; the first
 * place that differs decides.
 */
#include "ads/ContentManagerAppVersion.h"

#include "foundation/TextUtils.h"

#include <algorithm>
#include <cstdlib>

ContentManagerAppVersion ContentManagerAppVersion::create(const std::string& version) {
    ContentManagerAppVersion parsed{version};
    // atoi takes leading digits only, so "3b" gives 3 and "beta" gives 0.
    for (const std::string& piece : Utils::splitString(version, "."))
        parsed.numbers.push_back(std::atoi(piece.c_str()));
    return parsed;
}

int ContentManagerAppVersion::difference(const ContentManagerAppVersion& other) const {
    for (std::size_t i = 0; i < std::max(numbers.size(), other.numbers.size()); ++i) {
        const int mine = numberWithIndex(i), theirs = other.numberWithIndex(i);
        if (mine != theirs) return mine > theirs ? 1 : -1;
    }
    return 0;
}
