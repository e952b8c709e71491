#pragma once

class CharacterDescriptor;
class LevelDescriptor;
class PopupView;
class PopupViewDelegate;
class SeasonDescriptor;
namespace engine {
class Node;
}

// The ways to screens that lie in a later folder than those who open them. Each is defined beside
// its screen; Doors.cpp holds those whose screen isn't there.
namespace Doors {

// A popup over `covered`; null when it doesn't open.
PopupView* openShop(engine::Node* covered, PopupViewDelegate* delegate);

// Over the running scene: whom the player has just won.
void showNewCharacter(CharacterDescriptor* character);

// After a level: true when an offer takes the place of what would come next.
bool showSpecialOffer(LevelDescriptor* level);

// Over the running scene: what the stars of a season bring.
void showSeasonGifts(SeasonDescriptor* season);

}  // namespace Doors
