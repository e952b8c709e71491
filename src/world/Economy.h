#pragma once

#include "world/DailyRewardDescriptor.h"
#include "world/GiftType.h"
#include "world/MiniGameDescriptor.h"
#include "world/PowerUpType.h"

#include <cstdint>

// What things cost, what players earn, and how long they wait: whoever balances the game does it here.
//
// Players keep what they own when a price changes. But each start asks anew for the stars and
// victories that open modes, games and duel rooms: higher numbers close them to whoever has fewer.
// Progress counts rewards by their place. So new days come last, and seasons keep their number of gifts.
//
// Live events bring their prices and prizes with them. How often offers come stands in
// SettingsManager.h, because remote configuration changes it.
namespace Economy {

// A new player's
constexpr int firstCoins = 500, firstSkips = 2;

// Coins earned by playing
constexpr int coinsPerStar = 10;                              // for a star that the level didn't have before
constexpr int bulletzCoin = 5, flipCoin = 1, flappyCoin = 5;  // each one that a mini game lets the player collect

// Stars, of all levels together, that open a mode or a mini game
constexpr int starsForGrenades = 50, starsForDuels = 80, starsForHostages = 120, starsForSeasons = 140,
              starsForBulletz = 180, starsForBackfire = 250, starsForMissions = 320;

// The rooms of the duel, with bullets and with grenades: the coins that both players pay, which all go
// to the winner, and the victories in any room that open this one
constexpr struct {
    int fee, victories;
} duelRooms[] = {{0, 0}, {50, 0}, {100, 5}, {250, 10}, {500, 20}, {0, 0}, {50, 3}, {100, 8}, {250, 15}, {500, 25}};

// Skins, in coins
constexpr int plainSkin = 5000, policeSkin = 8000, silverSkin = 10000, goldSkin = 25000, diamondSkin = 40000,
              dollarSkin = 100000;

// Skins of duellists, in videos
constexpr int duelist = 1, proDuelist = 2, kingDuelist = 3, kingProDuelist = 5, superDuelist = 6, martianDuelist = 8;

// Skips: one for tickets, or a pack for coins
constexpr int skipTickets = 1, skipPack = 10, skipPackCoins = 1500;

// The decorations of the secret base, by the level that they have; in coins
constexpr int decorationCoins[] = {100, 200, 500, 1000, 5000};

// The shop: coins or tickets for one video, and packs with a skin for more of them
constexpr int shopCoins = 1000, shopTickets = 1;
constexpr struct {
    const char *key, *character;
    int videos, coins, tickets;
} packs[] = {
    {"starter", "killer_red", 1, 200, 1},
    {"bullet", "killer_pulp_fiction", 2, 500, 1},
    {"killer", "killer_dovrak", 3, 1000, 2},
    {"assassin", "killer_hitman", 5, 2000, 5},
};

// Power-ups: how many the tutorial gives, and a video
constexpr int taughtPowerUps = 3, powerUpsPerVideo = 1;

struct Prize {
    GiftType type;
    int amount;
    int weight = 0;  // its share of all weights is how often it is drawn; the first one's counts one more
};

// The vending machine
constexpr int vendingTickets = 1;
constexpr Prize vendingPrizes[] = {
    {GiftTypeCoins, 500, 2},
    {GiftTypeCoins, 100, 1},
    {GiftTypeTickets, 2, 1},
    {GiftTypeChosenCharacter, 1, 4},
};

// The slot machine: for three portraits, coins, tickets or stars, and for anything else
constexpr Prize slotPrizes[] = {{GiftTypeCoins, 50}, {GiftTypeCoins, 300}, {GiftTypeTickets, 2}, {GiftTypeCoins, 500}};
constexpr Prize slotConsolation{GiftTypeCoins, 100};

// The offer after some wins: one kind of power-up, or somebody from the vending machine
constexpr int fewestOffered = 2, mostOffered = 4;               // power-ups
constexpr int offeredPowerUpWeight = 2, offeredSkinWeight = 3;  // each kind's

// What the stars of a season bring. All of them also bring its skin.
struct SeasonGift {
    int stars;
    GiftType type;
    int amount;
    PowerUpType powerUp = PowerUpTypeNone;
};
constexpr SeasonGift seasonGifts[] = {
    {24, GiftTypePowerUp, 3, PowerUpTypeReload},
    {48, GiftTypePowerUp, 5, PowerUpTypeGrenade},
    {96, GiftTypePowerUp, 5, PowerUpTypeRocketLauncher},
};
constexpr SeasonGift thanksgivingGifts[] = {
    {24, GiftTypePowerUp, 3, PowerUpTypeGrenade},
    {48, GiftTypePowerUp, 5, PowerUpTypeRocketLauncher},
};
constexpr SeasonGift halloweenGifts[] = {
    {24, GiftTypeCoins, 1500},
    {48, GiftTypeTickets, 5},
};

// Waits in seconds. Daily ones begin at the midnight before the last reward or content.
constexpr std::int64_t day = 24 * 60 * 60;
constexpr std::int64_t nextDailyReward = day + 10, nextVIPContent = day + 60, vipTimer = day + 100;
constexpr std::int64_t endedOperationShown = day;

// VIPs
constexpr std::int64_t vipTime = 7 * day;
constexpr int vipVideos = 4, offeredVIPVideos = 2;  // for that time; the latter when the offer comes by itself
constexpr int goldenGunsPerDay = 3;

// The daily rewards
constexpr int starsForFirstReward = 6;  // in the first world
constexpr struct {
    DailyRewardType type;
    int amount = 0;
    const char* character = "";
    MiniGameType miniGame{};
} dailyRewards[] = {
    {DailyRewardTypeCash, 500},
    {DailyRewardTypeTickets, 2},
    {DailyRewardTypeCharacter, 0, "killer_girl"},
    {DailyRewardTypeCash, 600},
    {DailyRewardTypeMiniGame, 0, "", MiniGameTypeFlip},
    {DailyRewardTypeCash, 700},
    {DailyRewardTypeCash, 800},
    {DailyRewardTypeTickets, 3},
    {DailyRewardTypeMiniGame, 0, "", MiniGameTypeFlappy},
    {DailyRewardTypeCash, 900},
    {DailyRewardTypeCash, 1000},
    {DailyRewardTypeCharacter, 0, "killer_hostage"},
    {DailyRewardTypeTickets, 5},
    {DailyRewardTypeCash, 1500},
    {DailyRewardTypeCharacter, 0, "killer_old"},
    {DailyRewardTypeCash, 1500},
    {DailyRewardTypeTickets, 5},
    {DailyRewardTypeCash, 1500},
    {DailyRewardTypeCharacter, 0, "killer_girl_old"},
    {DailyRewardTypeTickets, 3},
    {DailyRewardTypeCash, 2000},
    {DailyRewardTypeCharacter, 0, "killer_robot"},
    {DailyRewardTypeCash, 2000},
    {DailyRewardTypeTickets, 3},
    {DailyRewardTypeCash, 2500},
    {DailyRewardTypeTickets, 5},
    {DailyRewardTypeCash, 2500},
    {DailyRewardTypeTickets, 5},
    {DailyRewardTypeCash, 3000},
    {DailyRewardTypeCharacter, 0, "killer_skull"},
};

}  // namespace Economy
