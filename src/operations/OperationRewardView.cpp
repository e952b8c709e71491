/*
 * Shows a reward as a square picture with a caption in the strip below it, or one of two category
 * headings in the same shape. Everything is built in setFrame, which reads the public fields, so
 * these must be set before. A real reward is first translated into a gift, from which both picture
 * and caption are made, so the two agree.
 */
#include "operations/OperationRewardView.h"

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "ui/GiftPicture.h"
#include "ui/MaskedView.h"
#include "world/OperationDescriptor.h"
#include "world/RandomGiftDescriptor.h"

#include <cstdlib>

namespace {

constexpr float cornerPart = 0.2f, captionPart = 0.7f;  // of the picture's side; of the strip below it
constexpr std::uint8_t faint = 75;

constexpr const char *freePicture = "normal_reward.png", *bonusPicture = "bonus_reward.png";

// A power-up's name holds its number as text: "3" becomes the PowerUpType with the value 3. A type
// outside the cases ends at the last return.
RandomGiftDescriptor asGift(const RewardDescriptor& reward) {
    switch (reward.rewardType) {
        case RewardDescriptorTypePowerUp:
            return {.type = GiftTypePowerUp,
                    .powerUp = static_cast<PowerUpType>(std::atoi(reward.name.c_str())),
                    .amount = reward.amount};
        case RewardDescriptorTypeCash:
            return {.type = GiftTypeCoins, .amount = reward.amount};
        case RewardDescriptorTypeTicket:
            return {.type = GiftTypeTickets, .amount = reward.amount};
        case RewardDescriptorTypeCharacter:
            return {.type = GiftTypeCharacter, .character = reward.name};
    }
    return {.type = GiftTypeChosenCharacter};  // which has no picture
}

}  // namespace

void OperationRewardView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    // The picture takes the full width and the caption the height left over, so the frame must be
    // taller than wide: 100 by 130 gives a side of 100, a strip of 30 and a caption size of 21.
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

// Without an operation nothing is faint. The bonus heading follows the operation's bonus, the rest
// the achievement, if there is one.
bool OperationRewardView::isFaint() const {
    if (!rewardOperation) return false;
    if (bonusHeader) return !rewardOperation->bonus;
    return achievement && !rewardOperation->isGranted(achievement);
}

std::string OperationRewardView::caption() const {
    if (bonusHeader) return capitals("operation.reward.category.bonus");
    if (freeHeader) return capitals("operation.reward.category.free");
    return giftCaption(asGift(*achievement));
}

// Without a heading the achievement must be set, as it is dereferenced here and in caption.
Sprite* OperationRewardView::createPicture(float side) const {
    if (!bonusHeader && !freeHeader) return createGiftPicture(asGift(*achievement), side);
    Sprite* sprite = Sprite::create(bonusHeader ? bonusPicture : freePicture);
    sprite->setContentSize({side, side});
    return sprite;
}
