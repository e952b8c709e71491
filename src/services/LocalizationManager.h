#pragma once

#include <rapidjson/document.h>
#include <map>
#include <string>

// The text of a key in the player's language, as it is written or in capitals. A bundle is a folder of
// language files, the empty name the main one. A key without a text comes back unchanged and is logged once.
std::string localized(const std::string& key, const std::string& bundle = "");
std::string capitals(const std::string& key, const std::string& bundle = "");

// Finds the player's language and its texts.
class LocalizationManager {
public:
    static LocalizationManager& sharedInstance();
    LocalizationManager();

    std::string getLocalizedString(const std::string& key, const std::string& bundle = "");
    std::string getLocalizedStringUpperCase(const std::string& key, const std::string& bundle = "");
    const std::string& currentLanguage() const {
        return languageOverride.empty() ? detectedLanguage : languageOverride;
    }

    static std::string languageForLocale(const std::string& localeCode, const std::string& countryCode);

    std::string languageOverride, countryCode, detectedLanguage;

private:
    static std::string findKeyInDocument(const std::string& key, const rapidjson::Document& document);
    const rapidjson::Document& createDocumentForBundle(const std::string& path, const std::string& bundle);

    std::map<std::string, rapidjson::Document> tables;  // by bundle; the first file found is kept
};
