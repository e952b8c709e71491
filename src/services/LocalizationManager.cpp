/*
 * Finds texts by key in JSON language files, with one table for each bundle. The free functions go
 * through the shared manager, which settles country and language when it is constructed. The first
 * lookup that finds a file for a bundle loads and keeps it, and later ones read that table, so a
 * languageOverride set afterwards doesn't change bundles already loaded.
 */
#include "services/LocalizationManager.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "services/ApplicationUtils.h"

#include <set>

namespace {

const std::string& withoutText(const std::string& key) {
    static std::set<std::string> reported;
    // The set holds bare keys, so a key missing from two bundles is logged for the first one only.
    if (reported.insert(key).second) log("No text %s", key.c_str());
    return key;
}

}  // namespace

std::string localized(const std::string& key, const std::string& bundle) {
    return LocalizationManager::sharedInstance().getLocalizedString(key, bundle);
}

std::string capitals(const std::string& key, const std::string& bundle) {
    return LocalizationManager::sharedInstance().getLocalizedStringUpperCase(key, bundle);
}

LocalizationManager& LocalizationManager::sharedInstance() {
    static LocalizationManager& instance = *new LocalizationManager;
    return instance;
}

// countryCode has to be declared before detectedLanguage in the class: members are initialised in
// that order, and languageForLocale reads the country.
LocalizationManager::LocalizationManager()
    : countryCode(ApplicationUtils::toUppercase(ApplicationUtils::getCurrentCountryCode())),
      detectedLanguage(languageForLocale(ApplicationUtils::getCurrentLocaleCode(), countryCode)) {}

// Reduces a locale to its language, except for Chinese, which is split in two: pt_BR gives pt,
// zh-Hant-HK gives zh-TW and zh-Hans gives zh-CN.
std::string LocalizationManager::languageForLocale(const std::string& localeCode, const std::string& countryCode) {
    std::vector<std::string> pieces;
    // Leading and doubled separators are skipped, so no piece is empty. Behind the last piece
    // find_first_of returns npos, which min turns into the size.
    for (std::size_t start, end = 0; (start = localeCode.find_first_not_of("-_", end)) != std::string::npos;) {
        end = std::min(localeCode.find_first_of("-_", start), localeCode.size());
        pieces.push_back(localeCode.substr(start, end - start));
    }
    if (pieces.empty()) return "en";

    const std::string language = ApplicationUtils::toLowercase(pieces[0]);
    if (language != "zh") return language;
    // A bare zh doesn't name the script, so the country decides. It is compared in capitals, as
    // the constructor supplies it.
    if (pieces.size() == 1) return countryCode == "TW" ? "zh-TW" : "zh-CN";
    for (std::size_t i = 1; i < pieces.size(); ++i) {
        const std::string piece = ApplicationUtils::toUppercase(pieces[i]);
        if (piece.find("HANT") != std::string::npos || piece.find("TW") != std::string::npos) return "zh-TW";
    }
    return "zh-CN";
}

std::string LocalizationManager::getLocalizedString(const std::string& key, const std::string& bundle) {
    if (const auto table = tables.find(bundle); table != tables.end()) return findKeyInDocument(key, table->second);
    const std::string folder = bundle.empty() ? "i18n/" : "i18n/" + bundle + "/";
    // English steps in when the language has no file. If neither file exists nothing is stored,
    // and the next lookup searches again.
    for (const std::string& path : {folder + currentLanguage() + ".json", folder + "en.json"}) {
        if (Files::exists(path)) return findKeyInDocument(key, createDocumentForBundle(path, bundle));
    }
    return withoutText(key);
}

std::string LocalizationManager::getLocalizedStringUpperCase(const std::string& key, const std::string& bundle) {
    return ApplicationUtils::toUppercase(getLocalizedString(key, bundle));
}

std::string LocalizationManager::findKeyInDocument(const std::string& key, const rapidjson::Document& document) {
    if (!document.IsObject()) return withoutText(key);  // a damaged file
    const auto member = document.FindMember(key.c_str());
    // A value that isn't a string counts as a missing text.
    return member != document.MemberEnd() && member->value.IsString() ? member->value.GetString() : withoutText(key);
}

const rapidjson::Document& LocalizationManager::createDocumentForBundle(const std::string& path,
                                                                        const std::string& bundle) {
    // A document that failed to parse is stored too, so the file isn't read again. The reference
    // returned stays valid while other bundles are added, because std::map doesn't move its
    // elements.
    return tables[bundle] = ApplicationUtils::documentFromJsonString(Files::read(path));
}
