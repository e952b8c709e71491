#pragma once

#include "engine/Http.h"
#include "foundation/Engine.h"

#include <functional>
#include <map>
#include <string>

// Downloaded files of the live content. A name is a plain file name; any other is never there.
class RemoteResourcesManager {
public:
    using Callback =
        std::function<void(const std::string& name, bool success, const std::string& path, const std::string& error)>;

    static RemoteResourcesManager& sharedInstance();
    RemoteResourcesManager();

    bool hasResource(const std::string& name) const;
    std::string getResourcePath(const std::string& name) const;  // whether or not the file is there
    bool isDownloadingResource(const std::string& name) const { return downloads.contains(name); }
    void deleteResource(const std::string& name);

    // The callback comes once when the download ends, and never for a file that is there or under way.
    void downloadResource(const std::string& name, const std::string& url, Callback callback);
    void removeFromDownloads(const std::string& name) { downloads.erase(name); }

private:
    struct Download {
        ForwardRefPtr<Downloader> downloader;
        ForwardRefPtr<DownloadTask> task;
    };

    std::string folder;
    std::map<std::string, Download> downloads;
};
