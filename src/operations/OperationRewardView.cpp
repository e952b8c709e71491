#include "operations/OperationRewardView.h"

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/CharacterTheme.h"
#include "ui/MaskedView.h"
#include "world/CharacterDescriptor.h"
#include "world/OperationDescriptor.h"
#include "world/PowerUpType.h"
#include "world/WorldManager.h"

#include <cstdlib>

namespace {

constexpr float cornerPart = 0.2f, captionPart = 0.7f;  // of the picture's side; of the strip below it
constexpr std::uint8_t faint = 75;

// Of the picture's side
constexpr float portraitPart = 0.8f, portraitX = 0.1f, portraitTop = 0.2f;

struct PictureRow {
    RewardDescriptorType type;
    int from;  // the amount, or the number of a power-up
    const char* picture;
};
constexpr PictureRow pictures[] = {
    {RewardDescriptorTypePowerUp, PowerUpTypeGoldenGun, "PowerUps/golden_gun_2.png"},
    {RewardDescriptorTypePowerUp, PowerUpTypeReload, "PowerUps/reload.png"},
    {RewardDescriptorTypePowerUp, PowerUpTypeRocketLauncher, "PowerUps/rocket_launcher.png"},
    {RewardDescriptorTypePowerUp, PowerUpTypeGrenade, "PowerUps/super_grenade.png"},
    {RewardDescriptorTypePowerUp, PowerUpTypeDefibrillator, "PowerUps/defibrillator.png"},
    {RewardDescriptorTypeCash, 0, "Shop/shop_coins.png"},
    {RewardDescriptorTypeCash, 500, "Shop/shop_coin_pile.png"},
    {RewardDescriptorTypeTicket, 0, "Shop/shop_ticket.png"},
    {RewardDescriptorTypeTicket, 2, "Shop/shop_tickets.png"},
};
constexpr const char *freePicture = "normal_reward.png", *bonusPicture = "bonus_reward.png";

const char* pictureOf(const AchievementDescriptor* reward) {
    const bool isPowerUp = reward->rewardType == RewardDescriptorTypePowerUp;
    const int value = isPowerUp ? std::atoi(reward->name.c_str()) : reward->amount;
    const char* found = freePicture;
    for (const PictureRow& row : pictures)
        if (row.type == reward->rewardType && (isPowerUp ? row.from == value : row.from <= value)) found = row.picture;
    return found;
}

std::string localized(const char* key) {
    return LocalizationManager::sharedInstance().getLocalizedStringUpperCase(key);
}

}  // namespace

void OperationRewardView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    const float side = bounds.width, strip = bounds.height - side;

    Sprite* picture = createPicture(side);
    picture->setAnchor(0, 0);
    if (isFaint()) picture->setOpacity(faint);
    if (bonusHeader || freeHeader) {
        picture->setPosition(0, strip);
        addChild(picture);
    } else {
        MaskedView* mask = MaskedView::create();
        mask->round({0, bounds.height, side, side}, cornerPart * side);
        mask->getMaskedNode()->addChild(picture);
        addChild(mask);
    }
    Label* label =
        ApplicationUtils::createLabel(caption(), SettingsManager::sharedInstance().blackFontName, captionPart * strip);
    label->setTextColor(textColor);
    label->setPosition(side / 2, strip / 2);
    addChild(label);
}

bool OperationRewardView::isFaint() const {
    if (!rewardOperation) return false;
    if (bonusHeader) return !rewardOperation->bonus;
    return achievement && !rewardOperation->isGranted(achievement);
}

std::string OperationRewardView::caption() const {
    if (bonusHeader) return localized("operation.reward.category.bonus");
    if (freeHeader) return localized("operation.reward.category.free");
    const bool isCounted = achievement->rewardType != RewardDescriptorTypeCharacter;
    return isCounted ? "x" + std::to_string(achievement->amount) : localized("skins.new.title");
}

Sprite* OperationRewardView::createPicture(float side) const {
    const bool isHeader = bonusHeader || freeHeader;
    if (!isHeader && achievement->rewardType == RewardDescriptorTypeCharacter) return createPortrait(side);
    Sprite* sprite = Sprite::create(bonusHeader ? bonusPicture : freeHeader ? freePicture : pictureOf(achievement));
    sprite->setContentSize({side, side});
    return sprite;
}

// An unknown character leaves the ground empty.
Sprite* OperationRewardView::createPortrait(float side) const {
    OpenGL2TextureImage* image = OpenGL2TextureImage::create();
    image->width = image->height = static_cast<int>(side);
    const auto context = image->getContextToDrawTexture();
    Utils::UCGContextSetFillColorWithColor(context, Utils::ColorManager::colorForHex("85d1fa"));
    Utils::UCGContextFillRect(context, {0, 0, side, side});
    CharacterTheme* skin = WorldManager::sharedInstance().characterForType(achievement->name)->theme;
    if (skin->type == achievement->name) {
        const float portrait = portraitPart * side;
        skin->drawFittedPortraitInContext(context, {portraitX * side, portraitTop * side, portrait, portrait});
    }
    image->createTexture();
    Sprite* sprite = Sprite::create(image->texture());
    sprite->setFlippedY(true);
    return sprite;
}
