/*
 * Builds the shop's packs from the economy table and finds them by character. The manager owns
 * them, and callers get plain pointers. initialize appends, so it should run once, before lookups.
 */
#include "world/BundleManager.h"

#include "services/LocalizationManager.h"
#include "world/BundleDescriptor.h"
#include "world/Economy.h"

BundleManager& BundleManager::sharedInstance() {
    // Never deleted, so it stays usable while other static objects are destroyed at exit.
    static BundleManager& instance = *new BundleManager;
    return instance;
}

BundleManager::BundleManager() = default;
BundleManager::~BundleManager() = default;

void BundleManager::initialize() {
    BundleDescriptor nothing;  // the shop counts its packs from 1
    nothing.hidden = true;
    bundles.push_back(std::make_unique<BundleDescriptor>(nothing));
    // Values follow the order of the descriptor's fields, so reordering those breaks this line.
    // The first row gets index 1.
    for (const auto& row : Economy::packs)
        bundles.push_back(std::make_unique<BundleDescriptor>(
            BundleDescriptor{bundleNameForKey(row.key), row.character, row.key, row.videos, row.coins, row.tickets}));
}

std::string BundleManager::bundleNameForKey(const std::string& key) {
    return capitals("shop.bundle." + key);
}

BundleDescriptor* BundleManager::bundleForCharacterType(const std::string& type) const {
    for (const auto& bundle : bundles)
        if (bundle->characterType == type) return bundle.get();
    return nullptr;
}
