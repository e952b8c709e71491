#pragma once

class CharacterDescriptor;
class OnlinePopup;
class OnlinePopupRoom;
class PopupView;
class PopupViewDelegate;
class SeasonDescriptor;
struct DuelOpponent;
namespace engine {
class Node;
class Scene;
}  // namespace engine

// The ways to screens that lie in a later folder than those who open them. Each is defined beside
// its screen.
namespace Doors {

// A popup over `covered`; null when it doesn't open.
using Door = PopupView*(engine::Node* covered, PopupViewDelegate* delegate);
PopupView* openShop(engine::Node* covered, PopupViewDelegate* delegate);
PopupView* openSkins(engine::Node* covered, PopupViewDelegate* delegate);
PopupView* openOtherModes(engine::Node* covered, PopupViewDelegate* delegate);
PopupView* openSeasons(engine::Node* covered, PopupViewDelegate* delegate);
PopupView* openMiniGames(engine::Node* covered, PopupViewDelegate* delegate);
PopupView* openOperations(engine::Node* covered, PopupViewDelegate* delegate);
PopupView* openDuels(engine::Node* covered, PopupViewDelegate* delegate);
PopupView* openVIP(engine::Node* covered, PopupViewDelegate* delegate);
PopupView* openVIPOffer(engine::Node* covered, PopupViewDelegate* delegate);

// The offer that comes by itself and asks for half the videos. It opens in the hub's scene, which
// may not run yet.
PopupView* openVIPOfferInHub(engine::Scene* hub, engine::Node* covered, PopupViewDelegate* delegate);

// Over the running scene. Its delegate hears of it also when that isn't the hub.
PopupView* openDailyRewards(PopupViewDelegate* delegate);

// Over the running scene: whom the player has just won.
void showNewCharacter(CharacterDescriptor* character);

// After a win: an offer now and then. True when it opens.
bool showSpecialOffer();

// Over the running scene: what the stars of a season bring.
void showSeasonGifts(SeasonDescriptor* season);

// Over the running scene, from the lobby.
void startDuel(OnlinePopup* lobby, OnlinePopupRoom* room, const DuelOpponent& opponent);

// An ad of the partner for the moment when the player is back in the hub.
void openAdInHub(const char* placement);

}  // namespace Doors
