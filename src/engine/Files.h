#pragma once

#include <string>
#include <string_view>

// Relative names are looked up in the asset root, then in the search paths in their order.
namespace engine::Files {

void setAssetRoot(const std::string& folder);
void addSearchPath(const std::string& folder);

// Where the game may write: an absolute path that ends in "/". Unless the host names it, this is a
// temporary folder that goes with the process. It is made if need be; false, and unchanged, when it can't be.
bool setWritableFolder(const std::string& folder);
const std::string& writableFolder();

// The full path of a file, or "" when there is none. An absolute path is taken as it is.
std::string find(const std::string& name);
bool exists(const std::string& name);       // false for a folder
std::string read(const std::string& name);  // "" when missing; may hold any bytes

// Under a temporary name, then renamed: a stop half-way leaves no damaged file.
bool write(const std::string& path, std::string_view bytes);
bool remove(const std::string& path);
bool folderExists(const std::string& path);
bool createFolder(const std::string& path);  // with its parents; true when it is there afterwards

}  // namespace engine::Files
