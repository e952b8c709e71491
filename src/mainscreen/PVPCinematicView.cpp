/*
 * Brings two portraits and a label together. prepare builds them, works out where they come to
 * rest, and leaves them hidden and away from there; animate shows them and moves them in at the
 * same time. prepare needs the view's size and the players, and animate needs the targets that
 * prepare has stored.
 */
#include "mainscreen/PVPCinematicView.h"

#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "minigames/CinematicViewPortrait.h"
#include "services/ApplicationUtils.h"
#include "ui/ElementCountView.h"
#include "ui/ViewUtils.h"

#include <algorithm>

namespace {

constexpr float cardPart = 0.3f, gapPart = 0.2f;  // of the screen's width
constexpr float versusSize = 0.3f;                // of a card
constexpr float slideTime = 0.25f, readingTime = 1.5f;

}  // namespace

void PVPCinematicView::prepare() {
    addBlackLayer();
    for (const Player& player : {left, right}) CinematicViewPortrait::readAhead(player.character, cardPart * width());
    leftCard = addCard(left, false);
    rightCard = addCard(right, true);
    const float card = cardPart * width(), gap = gapPart * width();
    versus = ApplicationUtils::createLabel("VS", ElementCountView::digitFont, versusSize * card);
    blackLayer->addChild(versus);

    // The higher card is centred between the insets; both begin at the same height.
    const float bottom = ViewUtils::completeBottomPadding(), room = height() - ViewUtils::completeTopPadding() - bottom;
    // On a screen 400 wide the cards are 120 and the gap is 80: x is 40, the right card reaches
    // from 240 to 360, and the "VS" goes to 200.
    const float x = (width() - 2 * card - gap) / 2;
    // This is the cards' upper edge. With 20 below, a room of 740 and a higher card of 200 it is
    // 490, so that card's middle is at 390, as is the room's.
    const float y = bottom + (room + std::max(leftCard->height(), rightCard->height())) / 2;
    leftTarget = {x, y};
    rightTarget = {x + card + gap, y};
    versusTarget = {x + card + gap / 2, y - card / 2};

    // On that screen the left card starts at -160 and the right one at 440, both outside.
    leftCard->setPosition(leftTarget - Point(width() / 2, 0));
    rightCard->setPosition(rightTarget + Point(width() / 2, 0));
    versus->setPosition(rightTarget - Point(0, height() / 2));
    for (Node* part : blackLayer->children()) part->setVisible(false);
}

CinematicViewPortrait* PVPCinematicView::addCard(const Player& player, bool mirrored) {
    CinematicViewPortrait* card = CinematicViewPortrait::create();
    card->theme = theme;
    card->character = player.character;
    card->name = player.name;
    card->count = player.count;
    card->mirrored = mirrored;
    // Comes after the fields, which it lays out, and before prepare reads the card's height.
    card->layout(cardPart * width());
    blackLayer->addChild(card);
    return card;
}

void PVPCinematicView::animate() {
    holdInteractions();
    for (Node* part : blackLayer->children()) part->setVisible(true);
    leftCard->run(Actions::moveTo(slideTime, leftTarget));
    rightCard->run(Actions::moveTo(slideTime, rightTarget));
    // The label's sequence also ends the scene, 0.25 + 1.5 = 1.75 seconds after the start.
    versus->run(Actions::sequence({Actions::moveTo(slideTime, versusTarget), Actions::delay(readingTime),
                                   Actions::call([this] { end(completion); })}));
}
