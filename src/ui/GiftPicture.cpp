#include "ui/GiftPicture.h"

#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "services/LocalizationManager.h"
#include "ui/Portrait.h"
#include "world/CharacterDescriptor.h"
#include "world/RandomGiftDescriptor.h"

namespace {

constexpr float portraitPart = 0.8f;

struct PictureRow {
    GiftType type;
    PowerUpType powerUp;
    int from;  // this amount on
    const char* picture;
};
constexpr PictureRow pictures[] = {
    {GiftTypeCoins, PowerUpTypeNone, 0, "Shop/shop_coins.png"},
    {GiftTypeCoins, PowerUpTypeNone, 500, "Shop/shop_coin_pile.png"},
    {GiftTypeTickets, PowerUpTypeNone, 0, "Shop/shop_ticket.png"},
    {GiftTypeTickets, PowerUpTypeNone, 2, "Shop/shop_tickets.png"},
    {GiftTypePowerUp, PowerUpTypeGoldenGun, 0, "PowerUps/golden_gun_2.png"},
    {GiftTypePowerUp, PowerUpTypeReload, 0, "PowerUps/reload.png"},
    {GiftTypePowerUp, PowerUpTypeRocketLauncher, 0, "PowerUps/rocket_launcher.png"},
    {GiftTypePowerUp, PowerUpTypeGrenade, 0, "PowerUps/super_grenade.png"},
    {GiftTypePowerUp, PowerUpTypeDefibrillator, 0, "PowerUps/defibrillator.png"},
};
constexpr const char* wrapped = "normal_reward.png";

const char* pictureOf(const RandomGiftDescriptor& gift) {
    const char* found = wrapped;
    for (const PictureRow& row : pictures)
        if (row.type == gift.type && row.powerUp == gift.powerUp && row.from <= gift.amount) found = row.picture;
    return found;
}

}  // namespace

std::string giftCaption(const RandomGiftDescriptor& gift) {
    return gift.type == GiftTypeCharacter ? capitals("skins.new.title") : "x" + std::to_string(gift.amount);
}

Sprite* createGiftPicture(const RandomGiftDescriptor& gift, float side) {
    if (const CharacterDescriptor* character = gift.givenCharacter())
        return createPortrait(character->theme, side, portraitPart, Utils::ColorManager::colorForHex("85d1fa"));
    Sprite* sprite = Sprite::create(pictureOf(gift));
    sprite->setContentSize({side, side});
    return sprite;
}
