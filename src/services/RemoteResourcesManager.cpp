/*
 * Downloads files by name into a folder of its own and tells which are there. Every path comes
 * from getResourcePath, which answers an unfit name with an empty one. Running downloads stand in
 * a map by name, which holds their downloader and task until the end is reported.
 */
#include "services/RemoteResourcesManager.h"

#include "engine/Files.h"
#include "engine/Frame.h"

namespace {

bool isPlainFileName(const std::string& name) {
    // The length 2 is needed: without it the string would end before the NUL, and only the slash
    // would be searched for.
    return !name.empty() && name != "." && name != ".." && name.find_first_of(std::string("/\0", 2)) == name.npos;
}

}  // namespace

RemoteResourcesManager& RemoteResourcesManager::sharedInstance() {
    static RemoteResourcesManager& instance = *new RemoteResourcesManager;
    return instance;
}

RemoteResourcesManager::RemoteResourcesManager() : folder(Files::writableFolder() + "remote-resources/") {
    Files::createFolder(folder);
}

bool RemoteResourcesManager::hasResource(const std::string& name) const {
    return Files::exists(getResourcePath(name));
}

std::string RemoteResourcesManager::getResourcePath(const std::string& name) const {
    return isPlainFileName(name) ? folder + name : "";
}

void RemoteResourcesManager::deleteResource(const std::string& name) {
    Files::remove(getResourcePath(name));
}

void RemoteResourcesManager::downloadResource(const std::string& name, const std::string& url, Callback callback) {
    const auto finish = [this, name, callback](bool success, const std::string& path, const std::string& error) {
        // The entry is still in the map while the callback runs, so asking for the same download
        // again from inside it does nothing.
        if (callback) callback(name, success, path, error);
        if (!success) deleteResource(name);
        // Comes last because it drops the reference to the downloader, whose handlers hold this
        // function and its captures.
        removeFromDownloads(name);
    };
    const std::string path = getResourcePath(name);
    if (path.empty()) {
        Frame::post([finish] { finish(false, "", "not a plain file name"); });
        return;
    }
    if (hasResource(name) || isDownloadingResource(name)) return;

    Download& download = downloads[name];
    download.downloader = Downloader::create();
    // Both handlers are set before start, so that no outcome can arrive unheard.
    download.downloader->onSuccess = [finish, path](const DownloadTask&) { finish(true, path, ""); };
    download.downloader->onError = [finish](const DownloadTask&, const std::string& error) {
        finish(false, "", error);
    };
    download.task = download.downloader->start(url, path, "");
}
