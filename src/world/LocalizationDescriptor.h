#pragma once

#include <string>

// What live content says in one language.
struct LocalizationDescriptor {
    std::string languageCode, title, description;
};
