/*
 * Turns a gift into a caption and a square picture. A gift that gives a character is shown as a
 * portrait; for the others pictureOf picks a file by type and amount, with one general picture for
 * whatever has none of its own.
 */
#include "ui/GiftPicture.h"

#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "services/LocalizationManager.h"
#include "ui/Portrait.h"
#include "world/CharacterDescriptor.h"
#include "world/PowerUpTable.h"
#include "world/RandomGiftDescriptor.h"

namespace {

constexpr float portraitPart = 0.8f;

struct PictureRow {
    GiftType type;
    int from;  // this amount on
    const char* picture;
};
// Within a type the rows must go by rising amount, because pictureOf keeps the last one that fits.
constexpr PictureRow pictures[] = {
    {GiftTypeCoins, 0, "Shop/shop_coins.png"},
    {GiftTypeCoins, 500, "Shop/shop_coin_pile.png"},
    {GiftTypeTickets, 0, "Shop/shop_ticket.png"},
    {GiftTypeTickets, 2, "Shop/shop_tickets.png"},
};
constexpr const char* wrapped = "normal_reward.png";

const char* pictureOf(const RandomGiftDescriptor& gift) {
    const char* found = gift.type == GiftTypePowerUp ? powerUpRow(gift.powerUp).picture : nullptr;
    // Runs on after a match: 499 coins fit the first row only, while 500 fit both and get the
    // pile.
    for (const PictureRow& row : pictures)
        if (row.type == gift.type && row.from <= gift.amount) found = row.picture;
    return found ? found : wrapped;
}

}  // namespace

std::string giftCaption(const RandomGiftDescriptor& gift) {
    // An amount of 3 gives "x3"; a character has a title instead of an amount.
    return gift.type == GiftTypeCharacter ? capitals("skins.new.title") : "x" + std::to_string(gift.amount);
}

Sprite* createGiftPicture(const RandomGiftDescriptor& gift, float side) {
    // If a gift of the character type gives none, it goes on to pictureOf, which has no row for
    // that type and returns the general picture.
    if (const CharacterDescriptor* character = gift.givenCharacter())
        return createPortrait(character->theme, side, portraitPart, Utils::ColorManager::colorForHex("85d1fa"));
    Sprite* sprite = Sprite::create(pictureOf(gift));
    sprite->setContentSize({side, side});
    return sprite;
}
