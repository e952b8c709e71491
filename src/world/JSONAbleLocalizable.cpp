/*
 * Reads the JSON text of live content on first use and answers from the fields that this fills:
 * texts by language, and addresses and keys of the picture and banner. The getters go through
 * loaded(), which triggers the reading, so callers need no call of their own beforehand. The keys
 * then lead to RemoteResourcesManager, which stores and fetches the files.
 */
#include "world/JSONAbleLocalizable.h"

#include "services/ApplicationUtils.h"
#include "services/Json.h"
#include "services/LocalizationManager.h"
#include "services/RemoteResourcesManager.h"

bool JSONAbleLocalizable::loadJSONIfNeeded() {
    if (jsonLoaded || jsonText.empty()) return false;
    // Set before parsing, so a broken text is tried only once. An empty text returns earlier and
    // leaves the flag alone, so one that is set later still gets read.
    jsonLoaded = true;
    document = ApplicationUtils::documentFromJsonString(jsonText);
    for (const Json::Value& entry : Json::elements(Json::member(document, "locs"))) {
        const auto text = [&entry](const char* key) { return Json::text(Json::member(entry, key)); };
        if (entry.IsObject()) addLocalization(text("t"), text("d"), text("l"));
    }
    pictureAddress = Json::text(Json::member(document, "p_u"));
    pictureKey = resourceKeyFromURL(pictureAddress, "p-");
    bannerAddress = Json::text(Json::member(document, "b_u"));
    bannerKey = resourceKeyFromURL(bannerAddress, "b-");
    return true;
}

std::string JSONAbleLocalizable::getPictureResourcePath() {
    return pathOf(loaded(pictureKey));
}

std::string JSONAbleLocalizable::getBannerResourcePath() {
    return pathOf(loaded(bannerKey));
}

const LocalizationDescriptor* JSONAbleLocalizable::getLocalizationForLocale() {
    return getLocalizationForLocaleAppCodeOrDefault(LocalizationManager::sharedInstance().currentLanguage());
}

const LocalizationDescriptor* JSONAbleLocalizable::getLocalizationForLocaleAppCodeOrDefault(
    const std::string& languageCode) {
    const LocalizationDescriptor* english = nullptr;
    // An exact match wins at once, while English is only remembered: asked for "de" with "en" and
    // "fr" present, this gives "en".
    for (const LocalizationDescriptor& localization : loaded(localizations)) {
        if (localization.languageCode == languageCode) return &localization;
        if (localization.languageCode == "en") english = &localization;
    }
    return english;
}

void JSONAbleLocalizable::addLocalization(const std::string& title, const std::string& description,
                                          const std::string& languageCode) {
    // The descriptor takes the language first, unlike the parameters here.
    localizations.push_back({languageCode, title, description});
}

void JSONAbleLocalizable::downloadPictureIntoResources(const DownloadCompletion& completion) {
    // loaded() fills the address along with the key. The address can be passed bare because it
    // goes by reference and is read only inside download().
    download(loaded(pictureKey), pictureAddress, "picture", completion);
}

void JSONAbleLocalizable::downloadBannerIntoResources(const DownloadCompletion& completion) {
    download(loaded(bannerKey), bannerAddress, "picture", completion);
}

std::string JSONAbleLocalizable::resourceKeyFromURL(const std::string& address, const std::string& kindPrefix) const {
    const std::vector<std::string> components = ApplicationUtils::getURIPathComponents(address);
    // With the resource prefix "x", the kind "p-" and a last component "a.png", the key is
    // "x-p-a.png".
    return components.size() < 2 ? "" : resourcePrefix() + "-" + kindPrefix + components.back();
}

bool JSONAbleLocalizable::isStored(const std::string& key) {
    return !key.empty() && RemoteResourcesManager::sharedInstance().hasResource(key);
}

bool JSONAbleLocalizable::isUnderWay(const std::string& key) {
    return !key.empty() && RemoteResourcesManager::sharedInstance().isDownloadingResource(key);
}

std::string JSONAbleLocalizable::pathOf(const std::string& key) {
    return key.empty() ? "" : RemoteResourcesManager::sharedInstance().getResourcePath(key);
}

void JSONAbleLocalizable::download(const std::string& key, const std::string& address, const char* what,
                                   const DownloadCompletion& completion) {
    // Without a key nothing is requested, and the completion hears of the failure before this
    // returns.
    if (!key.empty()) return RemoteResourcesManager::sharedInstance().downloadResource(key, address, completion);
    const std::string file = what;
    if (completion)
        completion("", false, "",
                   "json not loaded or invalid to get the " + file + " URL and the " + file + " key/filename");
}
