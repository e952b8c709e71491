/*
 * Finds, reads and writes files by path. Lookups go through find(), which tries the asset root,
 * then the search paths below it, and remembers each hit until the root or the search paths
 * change. File system errors are returned as false or an empty string.
 */
#include "engine/Files.h"

#include <stdlib.h>
#include <filesystem>
#include <fstream>
#include <unordered_map>
#include <vector>

namespace engine::Files {
namespace {

namespace fs = std::filesystem;

std::string root = "./", writable;
std::vector<std::string> searchPaths;
std::unordered_map<std::string, std::string> found;  // assets don't move while the game runs

bool isFile(const std::string& path) {
    std::error_code error;
    return fs::is_regular_file(path, error);
}

std::string withSlash(const std::string& folder) {
    return folder.empty() || folder.back() == '/' ? folder : folder + "/";
}

class TemporaryFolder {
public:
    ~TemporaryFolder() {
        std::error_code error;
        fs::remove_all(path, error);
    }

    std::string path = [] {
        std::error_code error;
        std::string name = fs::temp_directory_path(error) / "game-XXXXXX";
        // Replaces the X's in place, so the name needs a buffer that can be written.
        return mkdtemp(name.data()) ? name : "";
    }();
};

}  // namespace

void setAssetRoot(const std::string& folder) {
    root = withSlash(folder);
    found.clear();
}

void addSearchPath(const std::string& folder) {
    searchPaths.push_back(withSlash(folder));
    found.clear();
}

bool setWritableFolder(const std::string& folder) {
    std::error_code error;
    const std::string named = withSlash(fs::absolute(folder, error));
    const bool isThere = createFolder(named);
    if (isThere) writable = named;
    return isThere;
}

const std::string& writableFolder() {
    if (writable.empty()) {
        // Made once, at the first call without a named folder; its destructor deletes the contents
        // too.
        static const TemporaryFolder folder;
        setWritableFolder(folder.path);
    }
    return writable;
}

std::string find(const std::string& name) {
    if (name.empty()) return "";
    if (name[0] == '/') return isFile(name) ? name : "";
    if (const auto known = found.find(name); known != found.end()) return known->second;
    std::string path = root + name;
    // With root "a/" and search path "hd/", the name "x.png" is tried as "a/x.png", then as
    // "a/hd/x.png".
    for (std::size_t i = 0; !isFile(path) && i < searchPaths.size(); ++i) path = root + searchPaths[i] + name;
    if (!isFile(path)) return "";
    // Misses aren't remembered, so a file that appears later is found.
    return found[name] = path;
}

bool exists(const std::string& name) {
    return !find(name).empty();
}

std::string read(const std::string& name) {
    // Opened at its end so that tellg() gives the size; a missing file fails to open and counts as
    // 0 bytes.
    std::ifstream file(find(name), std::ios::binary | std::ios::ate);
    std::string bytes(file ? static_cast<std::size_t>(file.tellg()) : 0, '\0');
    file.seekg(0).read(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    return bytes;
}

bool write(const std::string& path, std::string_view bytes) {
    const std::string unfinished = path + ".part";
    std::ofstream file(unfinished, std::ios::binary | std::ios::trunc);
    file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    file.close();
    std::error_code error;
    // Only after close() does the stream's state tell whether the last buffered bytes went out.
    if (file) fs::rename(unfinished, path, error);
    if (file && !error) return true;
    fs::remove(unfinished, error);
    return false;
}

bool remove(const std::string& path) {
    std::error_code error;
    // Folders are refused here, as fs::remove() would delete an empty one.
    return isFile(path) && fs::remove(path, error);
}

bool folderExists(const std::string& path) {
    std::error_code error;
    return fs::is_directory(path, error);
}

bool createFolder(const std::string& path) {
    std::error_code error;
    fs::create_directories(path, error);
    // create_directories() also returns false for a folder that was there before, so the outcome
    // is looked up instead.
    return folderExists(path);
}

}  // namespace engine::Files
