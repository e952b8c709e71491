/*
 * Plays the other end of a duel on this machine, with timers in place of a connection. The
 * player's requests come in through the DuelConnection methods, and the answers reach the delegate
 * after a random delay by way of later. For a turn he takes the stored shot for his place and
 * spoils it a little; as player 1 he also works out the round and sends its steps. For that he
 * keeps a hidden DuelGameView, which carries the damage from turn to turn until a rematch or leave
 * drops it.
 */
#include "desktop/DuelRival.h"

#include "engine/Files.h"
#include "engine/Random.h"
#include "engine/Timers.h"
#include "minigames/DuelGameView.h"
#include "minigames/DuelRoomTable.h"
#include "minigames/EmojiBubble.h"
#include "services/ApplicationUtils.h"
#include "services/Json.h"
#include "services/SoundManager.h"
#include "themes/ThemeManager.h"

#include <algorithm>
#include <iterator>

namespace {

constexpr struct {
    const char *name, *character;
} rivals[] = {
    {"Robin", "killer_duel"},     {"Kim", "killer_duel_2"},      {"Sasha", "killer_duel_3"},
    {"Noor", "killer_duel_king"}, {"Alex", "killer_duel_super"}, {"Maxi", "killer_duel_martian"},
};

// How far he misses the aim that wins at most, from his first turn on
constexpr float angleErrors[] = {0.07f, 0.05f, 0.03f};  // radians
constexpr float powerErrors[] = {0.12f, 0.08f, 0.05f};

float random(float low, float high) {
    constexpr int steps = 1000;
    return low + (high - low) * static_cast<float>(Random::inRange(0, steps)) / steps;
}

float miss(float most) {
    return random(-most, most);
}

}  // namespace

DuelRival& DuelRival::instance() {
    // Made with new and never deleted, so no destructor runs at exit.
    static DuelRival& rival = *new DuelRival;
    return rival;
}

DuelRival::DuelRival() = default;
DuelRival::~DuelRival() = default;

void DuelRival::later(float shortest, float longest, std::function<void(DuelConnectionDelegate*)> answer) {
    // Filed under this, so that leave can cancel what is still due. The delegate is looked up when
    // the time comes, as it may have changed or gone by then.
    Timers::callLater(this, random(shortest, longest), [this, answer = std::move(answer)] {
        if (delegate) answer(delegate);
    });
}

void DuelRival::search(int newRoom) {
    room = newRoom;
    const auto& rival = rivals[Random::next() % std::size(rivals)];
    place = Random::inRange(1, 2);
    turns = 0;
    // Good for one search: the flag is cleared as it is read. The delay is 0 with it and 1 to 2
    // seconds without.
    const float shortest = std::exchange(answersAtOnce, false) ? 0 : 1;
    later(shortest, 2 * shortest, [this, &rival](DuelConnectionDelegate* player) {
        player->duelConnectionDidFindOpponent({rival.name, rival.character, 3 - place});
    });
}

void DuelRival::sendTurn(const ValueMap& turn) {
    later(0.5f, 1.5f, [this, turn](DuelConnectionDelegate* player) {
        // Both messages carry the turnKey value of the turn that they answer.
        const auto answer = [&](ValueMap message) {
            message[turnKey] = turn.at(turnKey);
            return ApplicationUtils::valueToRapidjsonDocument(message);
        };
        const DuelTurnDescriptor own = nextTurn();
        player->duelConnectionDidReceiveTurn(answer(own.dictionaryRepresentation()));
        if (place == 1) player->duelConnectionDidReceiveSteps(answer(simulate(own, turn)));
    });
    if (Random::inRange(1, 3) == 1) sendEmoji(0);
}

rapidjson::Document DuelRival::level() const {
    const std::string file = duelRoomContentRows[static_cast<std::size_t>(room)].levelFiles[0];
    const auto levels = ApplicationUtils::documentFromJsonString(Files::read("Levels/" + file + ".json"));
    rapidjson::Document level;
    // A deep copy, since levels and its memory end with this method.
    level.CopyFrom(Json::element(Json::member(levels, "cs"), 0), level.GetAllocator());
    return level;
}

// The level's file tells for both places how to win.
DuelTurnDescriptor DuelRival::nextTurn() {
    const auto file = level();
    DuelTurnDescriptor turn;
    turn.loadDictionary(Json::element(Json::member(file, "shots"), static_cast<std::size_t>(place - 1)));
    // The errors shrink over turns 0, 1 and 2 and then stay: turn 5 still uses index 2.
    const std::size_t practice = std::min<std::size_t>(turns++, std::size(angleErrors) - 1);
    turn.angle += miss(angleErrors[practice]);
    if (turn.power > 0) turn.power += miss(powerErrors[practice]);
    return turn;
}

// As player 1, where nobody sees or hears it.
ValueMap DuelRival::simulate(const DuelTurnDescriptor& own, const ValueMap& playersTurn) {
    if (!phone) {
        phone = DuelGameView::create();
        phone->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
        phone->layout();
        phone->loadLevel(Json::member(level(), "j"));
    }
    phone->player1.turn = own;
    phone->player2.turn.loadDictionary(ApplicationUtils::valueToRapidjsonDocument(playersTurn));
    phone->simulate();
    const ValueMap recorded = phone->recordedSteps();

    // What broke is gone in the next turn.
    bool& isMuted = SoundManager::sharedInstance().effectsMuted;
    const bool wasMuted = std::exchange(isMuted, true);
    for (const DuelPlayer* player : phone->players()) {
        // Running the steps out on phone removes what they destroy; without this the next turn
        // would be worked out on an undamaged level. The effects are muted meanwhile and then set
        // back to what they were.
        while (!player->steps->finished) {
            player->steps->step();
            phone->destroyElements(*player->steps);
        }
    }
    isMuted = wasMuted;
    return recorded;
}

// The index doesn't matter: he answers with a random emoji.
void DuelRival::sendEmoji(int) {
    later(0.5f, 2, [](DuelConnectionDelegate* player) {
        player->duelConnectionDidReceiveEmoji(Random::inRange(0, emojiCount - 1));
    });
}

// He starts over with his widest errors and an undamaged level, but keeps his place.
void DuelRival::askRematch() {
    turns = 0;
    phone.reset();
    later(1, 2, [](DuelConnectionDelegate* player) { player->duelConnectionDidBeginRematch(); });
}

void DuelRival::cancel() {
    leave();
    DuelConnection::cancel();
}

void DuelRival::leave() {
    Timers::cancelAll(this);
    phone.reset();
}
