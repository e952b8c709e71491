#pragma once

#include "world/LocalizationDescriptor.h"

#include <rapidjson/document.h>
#include <deque>
#include <functional>
#include <string>

// Live content: its row keeps a JSON text, which is read when something in it is first asked for.
class JSONAbleLocalizable {
public:
    // Called once for each download: the key, whether the file is there now, its path, or what went wrong.
    using DownloadCompletion =
        std::function<void(const std::string& key, bool success, const std::string& path, const std::string& error)>;

    JSONAbleLocalizable() = default;
    JSONAbleLocalizable(const JSONAbleLocalizable&) = delete;
    virtual ~JSONAbleLocalizable() = default;

    virtual bool loadJSONIfNeeded();  // true when this call has read it: a subclass goes on with its own keys
    virtual std::string getPictureResourcePath();  // of the stored file; "" without one
    virtual std::string getBannerResourcePath();
    virtual std::string resourcePrefix() const = 0;  // of the keys of its files

    // In the player's language, else in English; null without both.
    const LocalizationDescriptor* getLocalizationForLocale();
    const LocalizationDescriptor* getLocalizationForLocaleAppCodeOrDefault(const std::string& languageCode);
    void addLocalization(const std::string& title, const std::string& description, const std::string& languageCode);

    std::string pictureURL() { return loaded(pictureAddress); }
    bool isPictureDownloaded() { return isStored(loaded(pictureKey)); }
    bool isPictureDownloading() { return isUnderWay(loaded(pictureKey)); }
    void downloadPictureIntoResources(const DownloadCompletion& completion);
    std::string bannerURL() { return loaded(bannerAddress); }
    bool isBannerDownloaded() { return isStored(loaded(bannerKey)); }
    bool isBannerDownloading() { return isUnderWay(loaded(bannerKey)); }
    void downloadBannerIntoResources(const DownloadCompletion& completion);

    // The name under which the file of an address is kept; "" when the address gives none.
    std::string resourceKeyFromURL(const std::string& address, const std::string& kindPrefix) const;

    std::string jsonText;
    rapidjson::Document document;
    bool jsonLoaded = false;
    std::deque<LocalizationDescriptor> localizations;  // whose elements keep their places
    std::string pictureAddress, pictureKey, bannerAddress, bannerKey;

protected:
    template <class T>
    const T& loaded(const T& field) {
        loadJSONIfNeeded();
        return field;
    }
    static bool isStored(const std::string& key);
    static bool isUnderWay(const std::string& key);
    static std::string pathOf(const std::string& key);
    static void download(const std::string& key, const std::string& address, const char* what,
                         const DownloadCompletion& completion);
};
