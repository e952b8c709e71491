/*
 * Reads an event's levels from its content file on first use, and finds its pictures, with
 * built-in ones to fall back on. It also tells whether the files that the event names have
 * arrived, and announces the event once they have.
 */
#include "engine/Events.h"
#include "engine/Files.h"
#include "services/ApplicationUtils.h"
#include "services/Json.h"
#include "services/Notifications.h"
#include "world/LevelDescriptor.h"
#include "world/OperationDescriptor.h"

namespace {

// Type and mode together choose the picture, and a pair that is not listed gets
// operation_default.png.
constexpr struct {
    OperationType type;
    int mode;
    const char* picture;
} pictures[] = {
    {OperationTypeLevels, 0, "classic_mode_operation.png"}, {OperationTypeLevels, 1, "grenade_mode_operation.png"},
    {OperationTypeLevels, 2, "hostage_mode_operation.png"}, {OperationTypeLevels, 3, "backfire_mode_operation.png"},
    {OperationTypeLevels, 4, "mix_mode_operation.png"},     {OperationTypeMiniGame, 10, "riroz_game.png"},
    {OperationTypeMiniGame, 11, "flip_game.png"},           {OperationTypeMiniGame, 12, "flappy_game.png"},
};

}  // namespace

LevelDescriptor* OperationDescriptor::levelAtIndex(int index) {
    loadLevels();
    // The index wraps around: with 5 levels, 7 gives the level at 2. A negative index turns into a
    // large unsigned number and so lands in range too.
    return levels.empty() ? nullptr : levels[static_cast<unsigned>(index) % levels.size()].get();
}

void OperationDescriptor::loadLevels() {
    // An empty list is the only sign that nothing is loaded. If the file gave no levels, the next
    // call therefore reads it again, which lets levels appear after a download.
    if (levels.empty()) readLevels(ApplicationUtils::documentFromJsonString(Files::read(getContentResourcePath())));
}

void OperationDescriptor::readLevels(const rapidjson::Value& file) {
    for (const Json::Value& entry : Json::elements(Json::member(file, "cs"))) {
        if (!entry.IsObject()) continue;
        levels.push_back(std::make_unique<LevelDescriptor>());
        // The position counts the entries that were kept, so one that is skipped leaves no gap. It
        // is set before readEntry() runs.
        levels.back()->position = static_cast<int>(levels.size()) - 1;
        levels.back()->readEntry(entry);
    }
}

void OperationDescriptor::downloadContentIntoResources(const DownloadCompletion& completion) {
    download(loaded(contentKey), contentAddress, "content", completion);
}

std::string OperationDescriptor::getPictureResourcePath() {
    const std::string stored = Achievable::getPictureResourcePath();
    if (!stored.empty()) return stored;
    for (const auto& row : pictures)
        if (row.type == operationType && row.mode == modeCode) return row.picture;
    return "operation_default.png";
}

std::string OperationDescriptor::getBannerResourcePath() {
    const std::string stored = Achievable::getBannerResourcePath();
    return stored.empty() ? "hitlist_menu.png" : stored;
}

bool OperationDescriptor::isReady() {
    // A file without an address does not hold the event back; one that is named must be stored.
    return (pictureURL().empty() || isPictureDownloaded()) && (bannerURL().empty() || isBannerDownloaded()) &&
           (contentURL().empty() || isContentDownloaded());
}

void OperationDescriptor::notifyIfReady() {
    // Nothing here remembers an earlier post, so each call on a ready event posts again.
    if (isReady()) Events::post(Notifications::newOperation, this);
}
