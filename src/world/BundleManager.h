#pragma once

#include <memory>
#include <string>
#include <vector>

class BundleDescriptor;

// The packs of the shop.
class BundleManager {
public:
    static BundleManager& sharedInstance();
    BundleManager();
    ~BundleManager();
    void initialize();  // once, before the characters are made
    static std::string bundleNameForKey(const std::string& key);
    BundleDescriptor* bundleForCharacterType(const std::string& type) const;  // may be null

    std::vector<std::unique_ptr<BundleDescriptor>> bundles;
};
