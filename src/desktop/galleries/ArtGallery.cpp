/*
 * Lays a fixed list of picture files out on one node as a grid, filled row by row from the top
 * left. The screen size gives the size of a cell, and a running place number gives a picture its
 * column and row, so the order of the list is the order on the screen.
 */
#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/Sprite.h"

using namespace engine;

namespace {

// Six by eight gives 48 cells for the 42 pictures below. A list longer than 48 would run off the
// bottom, so raise rows with it.
constexpr int columns = 6, rows = 8;
constexpr float fill = 0.85f;  // of a cell

constexpr const char* pictures[] = {
    "splash.png",
    "Backgrounds/background_city.png",
    "Backgrounds/background_japan.png",
    "Backgrounds/background_western.png",
    "Backgrounds/background_egypt.png",
    "Backgrounds/background_circus.png",
    "Characters/blue_suit_body.png",
    "Characters/black_suit_body.png",
    "Characters/hostage_body.png",
    "Characters/Killer/killer_head.png",
    "Characters/gangster_head.png",
    "Characters/hostage_head.png",
    "Characters/ninja_head.png",
    "Characters/pirate_head.png",
    "Characters/viking_head.png",
    "Characters/clown_head_dead.png",
    "Characters/weapon_grenade.png",
    "Characters/weapon_rocket.png",
    "Icons/IconViewTypeReplay.png",
    "Icons/IconViewTypeHelp.png",
    "Icons/IconViewTypeMovie.png",
    "Misc/bullet.png",
    "Misc/grenade.png",
    "Misc/coins.png",
    "Misc/tutorial_shoot.png",
    "Misc/tutorial_grenade.png",
    "PowerUps/rocket_launcher.png",
    "PowerUps/super_grenade.png",
    "PowerUps/reload.png",
    "PowerUps/golden_gun_2.png",
    "Modes/classic_mode_main.png",
    "Modes/grenade_mode_main.png",
    "Modes/hostage_mode_main.png",
    "Modes/mission_mode.png",
    "Modes/halloween_season.png",
    "Modes/christmas_season.png",
    "Shop/shop_coin_pile.png",
    "Gashapon/gashapon.png",
    "VIP/vip_cushion.png",
    "Misc/riroz_game.png",
    "Misc/flip_game.png",
    "Misc/flappy_game.png",
};

}  // namespace

// A little of every kind of picture. The generator's own sheet shows them all.
Node* artGallery() {
    Node* sheet = Node::create();
    const Size screen = Frame::screenSize();
    const Size cell{screen.width / columns, screen.height / rows};
    int place = 0;
    for (const char* name : pictures) {
        Sprite* picture = Sprite::create(name);
        // The smaller of the two ratios keeps the proportions and lets the picture fit both ways;
        // small pictures are enlarged too.
        picture->setScale(fill * std::min(cell.width / picture->width(), cell.height / picture->height()));
        // The half steps to the middle of the cell. Place 7 is column 1, row 1: 1.5 cells from the
        // left and 1.5 cells below the top, as y grows upward.
        picture->setPosition((place % columns + 0.5f) * cell.width,
                             screen.height - (place / columns + 0.5f) * cell.height);
        sheet->addChild(picture);
        ++place;
    }
    return sheet;
}
