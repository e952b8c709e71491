/*
 * Covers the list of skins and the vending machine, alone and together. The list draws its
 * characters over many frames, so one test buys and chooses before a sprite exists and the others
 * wait. The machine's gifts are replaced by a single kind, which makes the draw certain, and each
 * gift appears as a popup of its own that has to be put away before the next play. Videos are paid
 * as the partner settings say.
 */
#include "economy/SkinView.h"
#include "economy/SkinViewCharacterItem.h"
#include "economy/VendingMachineView.h"
#include "engine/Sprite.h"
#include "foundation/InteractionsManager.h"
#include "services/ApplicationUtils.h"
#include "services/Doors.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/LockedContentLayer.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>

namespace {

struct SkinStage : PopupStage {
    SkinView* openSkins() {
        const ObjectPool pool;
        auto* skins = static_cast<SkinView*>(Doors::openSkins(nullptr, nullptr));
        stepSlide();
        return skins;
    }
    SkinViewCharacterItem* itemOf(const SkinView* skins, const CharacterDescriptor* character) {
        for (SkinViewCharacterItem* item : parts<SkinViewCharacterItem>(skins))
            if (item->character == character) return item;
        return nullptr;
    }

    // Plays once and puts the gift away: its texts.
    std::string play(VendingMachineView* machine, const Node* button) {
        tap(stage, button);
        stage.step(60);
        return takeGift(machine);
    }
    // Returns the texts of the gift on top and closes it. An empty answer means that no gift came,
    // which is how a refused play shows.
    std::string takeGift(const VendingMachineView* machine) {
        for (PopupView* popup : parts<PopupView>(stage.scene)) {
            // The machine is a popup as well and must not be taken for its own gift.
            if (popup == machine || !popup->isVisible() || !popup->isOnTop) continue;
            const std::string gift = textsOf(popup);
            popup->hideStatic();
            return gift;
        }
        return "";
    }
    bool isLocked() const { return InteractionsManager::sharedInstance().isIgnoring(); }

    Progress player;
};

}  // namespace

TEST_CASE_FIXTURE(SkinStage, "a character is paid and chosen before all are drawn") {
    SkinView* skins = openSkins();
    CharacterDescriptor* wanted = player.world->characterForType("killer_mario");
    SkinViewCharacterItem* item = itemOf(skins, wanted);
    skins->scrollToItem(item);
    player.world->user->coins = Economy::plainSkin - 1;
    tap(stage, part<CountMaskedButtonWithBackground>(skins));
    CHECK(wanted->lock->locked());
    // Calls the handler directly, as a locked character must not become the current one even if
    // the button's state doesn't stop it.
    skins->OnSelectButtonClicked(nullptr);
    CHECK(player.world->currentCharacter != wanted);

    // Exactly the price: one coin less was refused above, and this leaves 0.
    player.world->user->coins = Economy::plainSkin;
    tap(stage, part<CountMaskedButtonWithBackground>(skins));
    CHECK(player.world->user->coins == 0);
    CHECK(!part<LockedContentLayer>(skins));
    const Node* select = part<TextMaskedButtonWithBackground>(skins);
    tap(stage, select);
    CHECK(player.world->currentCharacter == wanted);
    CHECK(!select->isVisible());
    // Choosing the new character must also take the mark off the one chosen before.
    CHECK(std::ranges::count(parts<SkinViewCharacterItem>(skins), true, &SkinViewCharacterItem::selected) == 1);
    CHECK(!part<Sprite>(item));  // still to be drawn

    stage.step(200);
    CHECK(part<Sprite>(item)->opacity() == 255);
    // A character that is still locked is drawn paler than one that is owned.
    CHECK(part<Sprite>(itemOf(skins, player.world->characterForType("killer_luigi")))->opacity() < 255);
}

TEST_CASE_FIXTURE(SkinStage, "the skins show whom the vending machine gave") {
    SkinView* skins = openSkins();
    stage.step(200);
    skins->OnGashaponButtonClicked(nullptr);
    stepSlide();
    CHECK(!skins->isVisible());
    auto* machine = part<VendingMachineView>(stage.scene);
    machine->gifts = {{.type = GiftTypeChosenCharacter, .weight = 1}};
    player.world->user->tickets = Economy::vendingTickets;
    play(machine, part<CountMaskedButtonWithBackground>(machine));
    REQUIRE(machine->lastCharacter);
    const CharacterDescriptor* given = machine->lastCharacter;
    // The sprite is already at full strength while the machine still covers the list, so nothing
    // has to wait for the return.
    CHECK(part<Sprite>(itemOf(skins, given))->opacity() == 255);
    machine->hide();
    stepSlide();
    CHECK(textsOf(skins).find(ApplicationUtils::toUppercase(given->name)) != std::string::npos);
    CHECK(part<TextMaskedButtonWithBackground>(skins)->isVisible());
}

TEST_CASE_FIXTURE(SkinStage, "the vending machine takes a ticket or a video, and gives new characters first") {
    auto* machine = VendingMachineView::create();
    machine->open();
    stepSlide();
    const Node *price = part<CountMaskedButtonWithBackground>(machine),
               *free = part<TitleIconSpriteMaskedButtonWithBackground>(machine);
    machine->gifts = {{.type = GiftTypeCoins, .amount = 100, .weight = 1}};
    player.world->user->tickets = Economy::vendingTickets;
    CHECK(play(machine, price) == "+100");
    // The first play used up the tickets, so this one gives nothing and takes nothing.
    CHECK(play(machine, price) == "");
    CHECK(player.world->user->tickets == 0);
    CHECK(play(machine, free) == "+100");

    // Unlocks all but one of the locked characters, so the next new one can only be the one left.
    auto locked = player.world->gashaponCharacters(true);
    CharacterDescriptor* last = locked.back();
    locked.pop_back();
    for (CharacterDescriptor* character : locked) player.world->unlockCharacter(character);
    machine->gifts = {{.type = GiftTypeChosenCharacter, .weight = 1}};
    CHECK(play(machine, free).find("NEW,") != std::string::npos);
    CHECK(machine->lastCharacter == last);
    CHECK(last->lock->unLocked());
    // With no new character left, the play still gives something, but no longer calls it new.
    const std::string again = play(machine, free);
    CHECK(again.find("NEW,") == std::string::npos);
    CHECK(again != "");
    player.restart();
    CHECK(player.world->gashaponCharacters(true).empty());
    // Two plays gave 100 coins each; the plays for characters must not have added or taken coins.
    CHECK(player.world->user->coins == Economy::firstCoins + 200);
}

TEST_CASE_FIXTURE(SkinStage, "a free play that is paid after the machine has closed gives its gift at once") {
    auto* machine = VendingMachineView::create();
    machine->gifts = {{.type = GiftTypeTickets, .amount = 2, .weight = 1}};
    machine->open();
    stepSlide();
    Partner::settings().videoSeconds = 1;
    tap(stage, part<TitleIconSpriteMaskedButtonWithBackground>(machine));
    // Closes the machine between the tap and the end of the video, so the gift can't rely on the
    // view that asked for it.
    machine->hide();
    stepSlide();
    Partner::playVideo(2);
    stage.step(30);
    CHECK(player.world->user->tickets == 2);
    // No machine is open any more, so there is none to leave out.
    CHECK(takeGift(nullptr) == "+2");
    CHECK(!isLocked());
}
